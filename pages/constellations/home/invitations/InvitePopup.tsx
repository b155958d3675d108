interface Props {
  /** I am in it now. */
  onJoined: (constellationId: string) => void;
}

/** Somebody invites me, while I am here. */
export function InvitePopup({ onJoined }: Props) {
  void onJoined;
  return null;
}
