import type { CxPlace } from "../../basics/phase";

interface Props {
  /** Leads there, and to the message if there is one. */
  onOpen: (place: CxPlace, messageId: string | null) => void;
}

/** Opens the inbox, from beside the constellations. */
export function InboxStripButton({ onOpen }: Props) {
  void onOpen;
  return null;
}
