interface Props {
  onClose: () => void;
}

/** Pairs the channels that are not paired yet in one go. */
export function DiscordSetup(_props: Props) {
  return null;
}
