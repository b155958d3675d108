import { useShallow } from "zustand/react/shallow";
import { Button } from "../../../../foundation/controls/Button";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { setTokenHidden } from "../../../basics/actions/hiding";
import { type CfContextValue, useCf, useCfStore } from "../../../basics/cf";
import { isParty } from "../../../basics/who";
import { Fold } from "../../Fold";
import { HiddenRow } from "./HiddenRow";
import styles from "./hidden.module.css";

/** More would be too long a list. */
export const SHOWN = 60;

// Their ids alone: a token is another one at each step of a drag.
const hiddenIn = ({ t }: CfContextValue) =>
  t.tokens.filter(({ layer }) => layer === "gm").map(({ id }) => id);
const hideableIn = ({ t }: CfContextValue) =>
  t.tokens
    .filter((token) => token.layer === "tokens" && !isParty(t.characters, token))
    .map(({ id }) => id);

export function HiddenCreatures() {
  const cf = useCfStore();
  const hidden = useCf(useShallow(hiddenIn));
  function showAll(button: HTMLElement): void {
    passFocusUp(button);
    for (const id of hidden) void setTokenHidden(cf, id, false);
  }
  return (
    <section>
      <h3>Creatures</h3>
      {hidden.length === 0 && <p>No hidden creatures.</p>}
      <ul className={styles.list}>
        {hidden.slice(0, SHOWN).map((id) => (
          <Creature key={id} id={id} isHidden />
        ))}
      </ul>
      {hidden.length > 1 && (
        <Button look="quiet" small onClick={({ currentTarget }) => showAll(currentTarget)}>
          Show all creatures
        </Button>
      )}
      <HideCreature />
    </section>
  );
}

function HideCreature() {
  const shown = useCf(useShallow(hideableIn));
  if (shown.length === 0) return null;
  return (
    <Fold title="Hide a creature">
      <ul className={styles.list}>
        {shown.slice(0, SHOWN).map((id) => (
          <Creature key={id} id={id} isHidden={false} />
        ))}
      </ul>
    </Fold>
  );
}

function Creature({ id, isHidden }: { id: string; isHidden: boolean }) {
  const cf = useCfStore();
  const name = useCf(({ t }) => t.tokens.find((token) => token.id === id)?.name || "Token");
  return (
    <HiddenRow
      name={name}
      tag={isHidden ? "Hidden" : undefined}
      action={isHidden ? "Show" : "Hide"}
      onPress={(button) => {
        passFocusUp(button);
        void setTokenHidden(cf, id, !isHidden);
      }}
    />
  );
}
