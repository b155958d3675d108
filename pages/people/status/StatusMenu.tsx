import type { MyStatus, StatusChanges } from "../../../bridge/records/MyStatus";

interface Props {
  current: MyStatus;
  /** Answers whether the change was saved. */
  onChange: (changes: StatusChanges) => Promise<boolean>;
  onClose: () => void;
}

export function StatusMenu(_: Props) {
  return null;
}
