/*
 * Shows the game state that the host reports: the sharing switch, what is detected now, the
 * person's own games and the hidden ones. Until a state is there, a loading row takes its place.
 * The switch calls the host directly and keeps no copy, so what it shows comes from the state.
 */
import type { GameState } from "../../../../bridge/records/GameState";
import { useGameState } from "../../../desktop/basics/gameState";
import { nimbro } from "../../../foundation/bridge";
import { Row } from "../../../foundation/rows/Row";
import { Card, Section } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import styles from "./activity.module.css";
import { HiddenGames } from "./HiddenGames";
import { OwnGames } from "./OwnGames";
import { RightNow } from "./RightNow";

/** The games that this computer finds, and what friends see of them. The host announces each change. */
export function ActivitySection() {
  const state = useGameState();
  return (
    <Section title="Activity">
      {state ? (
        <Activity {...state} />
      ) : (
        <Card>
          <Row label="Loading…" />
        </Card>
      )}
    </Section>
  );
}

/**
 * Without support, only the switch and any hidden games remain. The wrapper's tabIndex of -1 lets
 * code focus it without making it a Tab stop, for when a focused button inside disappears.
 */
function Activity({ supported, enabled, detected, custom, hidden }: GameState) {
  return (
    <div tabIndex={-1} className={styles.activity}>
      <Card>
        <SwitchRow
          label="Show what I'm playing"
          about={
            supported
              ? "Friends see the game you’re playing, like “Playing Guild Wars 2”. Only the game’s name is shared, never your other programs."
              : "Nimbro can spot the game you’re playing on Windows."
          }
          on={enabled}
          onChange={nimbro.games.setEnabled}
        />
        {supported && <RightNow game={detected} isShared={enabled} />}
      </Card>
      {supported && <OwnGames games={custom} />}
      {hidden.length > 0 && <HiddenGames names={hidden} />}
    </div>
  );
}
