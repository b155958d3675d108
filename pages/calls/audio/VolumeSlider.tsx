import { Slider } from "../../foundation/controls/Slider";

interface Props {
  label: string;
  /** In percent. */
  value: number;
  disabled?: boolean;
  onChange: (value: number) => void;
}

/** It is heard while it moves. */
export const VolumeSlider = ({ label, ...slider }: Props) => (
  <Slider aria-label={label} live step={5} unit="%" {...slider} />
);
