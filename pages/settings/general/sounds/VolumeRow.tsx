/*
 * Draws a slider for one of the two volumes. Each change is saved and played as a sample by
 * `changeVolume`.
 */
import { useAppSettings } from "../../../foundation/appSettings";
import { Slider } from "../../../foundation/controls/Slider";
import { Row } from "../../../foundation/rows/Row";
import { changeVolume, type Volume } from "./usePreview";

interface Props {
  which: Volume;
  label: string;
  about: string;
  place: string;
}

export function VolumeRow({ which, ...row }: Props) {
  // Compared with undefined further down, as 0 is a real volume: it shows as 0% and stays
  // adjustable. Before loading, the slider stands at 100 but is disabled.
  const volume = useAppSettings((settings) => settings?.sounds[which]);
  const enabled = useAppSettings((settings) => settings?.sounds.enabled);
  return (
    <Row {...row}>
      {(control) => (
        <Slider
          {...control}
          unit="%"
          step={5}
          value={volume ?? 100}
          disabled={!enabled || volume === undefined}
          onChange={(value) => changeVolume(which, value)}
        />
      )}
    </Row>
  );
}
