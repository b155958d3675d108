import type { StepProps } from "../buildState";

interface Props extends Pick<StepProps, "build" | "set"> {
  /** The address of the picture. */
  portrait: string | null;
  onPortrait: () => void;
  isUploading: boolean;
  hitDie: number;
}

export const NameStep = (_: Props) => null;
