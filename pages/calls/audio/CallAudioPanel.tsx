import type { User } from "../../../bridge/records/User";

interface Props {
  /** Whose volume can be set. */
  people: readonly User[];
  /** The button that opens and closes it. */
  opener: Element;
  onClose: () => void;
}

/** Devices and volumes, above the button that opens it. */
export function CallAudioPanel(_props: Props) {
  return null;
}
