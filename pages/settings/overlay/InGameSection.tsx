import { useState } from "react";
import { DEFAULT_OVERLAY } from "../../../bridge/records/Overlay";
import { Segmented } from "../../foundation/controls/Segmented";
import { Slider } from "../../foundation/controls/Slider";
import { Row } from "../../foundation/rows/Row";
import { Card, Section } from "../../foundation/rows/Section";
import styles from "./OverlaySettings.module.css";
import { changeOverlay, useOverlayInfo } from "./overlayInfo";

const VOICE = [
  { value: "full", label: "Names and photos" },
  { value: "photos", label: "Photos only" },
  { value: "talking", label: "Only who's talking" },
  { value: "off", label: "Off" },
] as const;

const CORNERS = [
  { value: "top-left", label: "Top left" },
  { value: "top-right", label: "Top right" },
  { value: "bottom-left", label: "Bottom left" },
  { value: "bottom-right", label: "Bottom right" },
] as const;

export function InGameSection() {
  const voice = useOverlayInfo((info) => info?.settings.voice);
  const corner = useOverlayInfo((info) => info?.settings.corner);
  return (
    <Section title="In game">
      <Card>
        <Row wide label="Voice widget">
          {() => (
            <div className={styles.pairs}>
              <Segmented
                wide
                label="Voice widget"
                options={VOICE}
                value={voice}
                onChange={(next) => changeOverlay({ voice: next })}
              />
            </div>
          )}
        </Row>
        <Row wide label="Where it sits">
          {() => (
            <div className={styles.pairs}>
              <Segmented
                wide
                label="Where the voice widget sits"
                options={CORNERS}
                value={corner}
                onChange={(next) => changeOverlay({ corner: next })}
              />
            </div>
          )}
        </Row>
        <OpacityRow />
      </Card>
    </Section>
  );
}

function OpacityRow() {
  const stored = useOverlayInfo((info) => info?.settings.opacity);
  /** Where it was moved to stays, whatever the host makes of it. */
  const [own, setOwn] = useState<number>();
  function change(opacity: number): void {
    setOwn(opacity);
    changeOverlay({ opacity });
  }

  return (
    <Row label="How solid" about="Lower lets more of the game show through.">
      {(control) => (
        <Slider
          {...control}
          min={40}
          max={100}
          step={5}
          unit="%"
          value={own ?? stored ?? DEFAULT_OVERLAY.opacity}
          disabled={stored === undefined}
          onChange={change}
        />
      )}
    </Row>
  );
}
