import type { RollCheck } from "../rollCheck";

interface Props {
  characterId: string;
  rollCheck: RollCheck;
}

export const Overview = (_: Props) => null;
