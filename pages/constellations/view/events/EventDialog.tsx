import type { CommunityEvent } from "../../../../bridge/records/constellations/CommunityEvent";

interface Props {
  /** Null for a new one. */
  editing: CommunityEvent | null;
  onClose: () => void;
}

/** Plans something, or changes what is planned. */
export function EventDialog(_: Props) {
  return null;
}
