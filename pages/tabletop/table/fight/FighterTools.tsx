import { flushSync } from "react-dom";
import type { Fighter } from "../../../../bridge/records/tabletop/Combat";
import { IconButton } from "../../../foundation/controls/IconButton";
import { passFocusOn, passFocusUp } from "../../../foundation/rows/passFocus";
import { useCfStore } from "../../basics/cf";
import { removeFighter, setFighterHidden, stepFighter } from "./changes";
import styles from "./FighterRow.module.css";

interface Props {
  fighter: Fighter;
  isFirst: boolean;
  isLast: boolean;
}

/** What a game master does with one place of the order. They show while the row is in hand. */
export function FighterTools({ fighter, isFirst, isLast }: Props) {
  const cf = useCfStore();
  const { tokenId, name, hidden } = fighter;

  function step(button: HTMLElement, by: -1 | 1): void {
    flushSync(() => stepFighter(cf, tokenId, by));
    // At an end of the list this one rests, and the other takes over.
    const other = by < 0 ? button.nextElementSibling : button.previousElementSibling;
    if (button.matches(":disabled") && other instanceof HTMLElement) other.focus();
  }

  return (
    <div className={styles.tools}>
      <IconButton
        label={`Move ${name} up`}
        title="Move up"
        disabled={isFirst}
        onClick={({ currentTarget }) => step(currentTarget, -1)}
      >
        ▲
      </IconButton>
      <IconButton
        label={`Move ${name} down`}
        title="Move down"
        disabled={isLast}
        onClick={({ currentTarget }) => step(currentTarget, 1)}
      >
        ▼
      </IconButton>
      <IconButton
        label={hidden ? `Show ${name} to players` : `Hide ${name} from players`}
        title={hidden ? "Show to players" : "Hide from players"}
        onClick={({ detail }) => detail < 2 && setFighterHidden(cf, tokenId, !hidden)}
      >
        {hidden ? "◌" : "●"}
      </IconButton>
      <IconButton
        label={`Take ${name} out of the turn order`}
        title="Remove"
        onClick={({ currentTarget }) => {
          // The last one to go takes the fight along.
          passFocusUp(currentTarget);
          passFocusOn(currentTarget);
          removeFighter(cf, tokenId);
        }}
      >
        ×
      </IconButton>
    </div>
  );
}
