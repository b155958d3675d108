import { DEFAULT_OVERLAY } from "../../../bridge/records/Overlay";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { Row } from "../../foundation/rows/Row";
import { Card, Section } from "../../foundation/rows/Section";
import { SwitchRow } from "../../foundation/rows/SwitchRow";
import { keyLabel } from "./keyLabel";
import styles from "./OverlaySettings.module.css";
import { changeOverlay, useOverlayInfo } from "./overlayInfo";

export function MainSection() {
  const enabled = useOverlayInfo((info) => info?.settings.enabled);
  const openKey = useOverlayInfo((info) => info?.settings.openKey ?? DEFAULT_OVERLAY.openKey);
  const isTrying = useOverlayInfo((info) => info?.previewing === true);
  return (
    <Section title="Game overlay">
      <Card>
        <SwitchRow
          label="Show Nimbro over games"
          about={`Who's talking, messages and calls on top of the game you're playing. Press ${keyLabel(openKey)} in a game to open it.`}
          on={enabled}
          onChange={(on) => changeOverlay({ enabled: on })}
        />
        <Row
          label="Try it"
          about="Opens the overlay over Nimbro, so you can see it without a game. Esc closes it."
        >
          {() => (
            <Button
              small
              look="quiet"
              disabled={!enabled}
              onClick={({ detail }) => detail < 2 && nimbro.overlay.preview(!isTrying)}
            >
              {isTrying ? "Stop" : "Try it"}
            </Button>
          )}
        </Row>
        <p className={styles.note}>
          Works in games set to <strong>borderless</strong> or <strong>windowed</strong> full screen
          (most games' default). A game in exclusive full screen draws over everything, so switch it
          to borderless in the game's video settings. Nimbro never adds anything to the game itself,
          so it's safe with anti-cheat.
        </p>
      </Card>
    </Section>
  );
}
