import type { BringProps } from "./ImportPanel";

interface Props extends BringProps {
  partyLevel: number;
}

export const QuickEntry = (_: Props) => null;
