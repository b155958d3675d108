interface Props {
  code: string;
  /** Without the line that tells who made it. */
  compact?: boolean;
  /** Leads up to it. */
  onOpen: (constellationId: string) => void;
  onProblem: (message: string) => void;
}

/** What the link of an invite leads to. */
export function InviteCard({ code, compact, onOpen, onProblem }: Props) {
  void [code, compact, onOpen, onProblem];
  return null;
}
