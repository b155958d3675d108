import type { StatBlockOf } from "../../basics/cf";

interface Props {
  of: StatBlockOf;
  onClose: () => void;
}

export const StatBlock = (_: Props) => null;
