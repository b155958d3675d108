/*
 * Gives the buttons that move a fight back and forth, add the selected token or end it. Each press
 * becomes one step handed to the shared fight action, and the buttons follow the combat in the
 * store, so nothing is drawn while there is none.
 */
import { Button } from "../../../foundation/controls/Button";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { type FightStep, stepFight } from "../../basics/actions/fight";
import { useCf, useCfStore } from "../../basics/cf";
import { hasFighter } from "./fighter";
import styles from "./TurnOrder.module.css";

/** How the game master leads through a fight. They stay in sight below a long list. */
export function FightSteps() {
  const cf = useCfStore();
  const isOn = useCf(({ t }) => t.combat !== null);
  // The id to add, or null when nothing is selected or the selected token already fights. The same
  // token thus can't be offered twice.
  const addedId = useCf(({ t, selectedId }) =>
    selectedId && !hasFighter(t.combat, selectedId) ? selectedId : null,
  );
  if (!isOn) return null;
  const take = (step: FightStep) => void stepFight(cf, step);
  return (
    <div className={styles.steps}>
      <Button look="quiet" small onClick={() => take({ op: "prev" })}>
        Previous
      </Button>
      <Button look="quiet" small onClick={() => take({ op: "next" })}>
        Next turn
      </Button>
      {addedId && (
        <Button
          data-comes
          look="quiet"
          small
          onClick={({ currentTarget }) => {
            // Focus moves first, because this button disappears as soon as the token has joined.
            passFocusUp(currentTarget);
            take({ op: "add", tokenIds: [addedId] });
          }}
        >
          Add selected
        </Button>
      )}
      <Button
        look="quiet"
        small
        onClick={({ currentTarget }) => {
          // Ending the fight removes all of these buttons, so focus has to leave before the step
          // is taken.
          passFocusUp(currentTarget);
          take({ op: "end" });
        }}
      >
        End combat
      </Button>
    </div>
  );
}
