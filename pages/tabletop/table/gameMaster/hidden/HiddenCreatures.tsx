import { useShallow } from "zustand/react/shallow";
import type { Token } from "../../../../../bridge/records/tabletop/Token";
import { Button } from "../../../../foundation/controls/Button";
import { setTokenHidden } from "../../../basics/actions/hiding";
import { type CfContextValue, useCf, useCfStore } from "../../../basics/cf";
import { isParty } from "../../../basics/who";
import { Fold } from "../../Fold";
import { HiddenRow } from "./HiddenRow";
import styles from "./hidden.module.css";

/** More would be too long a list. */
export const SHOWN = 60;

const nameOf = ({ name }: Token) => name || "Token";

const hiddenIn = ({ t }: CfContextValue) => t.tokens.filter(({ layer }) => layer === "gm");
const hideableIn = ({ t }: CfContextValue) =>
  t.tokens.filter((token) => token.layer === "tokens" && !isParty(t.characters, token));

export function HiddenCreatures() {
  const cf = useCfStore();
  const hidden = useCf(useShallow(hiddenIn));
  const show = ({ id }: Token) => void setTokenHidden(cf, id, false);
  return (
    <section>
      <h3>Creatures</h3>
      {hidden.length === 0 && <p>No hidden creatures.</p>}
      <ul className={styles.list}>
        {hidden.slice(0, SHOWN).map((token) => (
          <HiddenRow
            key={token.id}
            name={nameOf(token)}
            tag="Hidden"
            action="Show"
            onPress={() => show(token)}
          />
        ))}
      </ul>
      {hidden.length > 1 && (
        <Button look="quiet" small onClick={() => hidden.forEach(show)}>
          Show all creatures
        </Button>
      )}
      <HideCreature />
    </section>
  );
}

function HideCreature() {
  const cf = useCfStore();
  const shown = useCf(useShallow(hideableIn));
  if (shown.length === 0) return null;
  return (
    <Fold title="Hide a creature">
      <ul className={styles.list}>
        {shown.slice(0, SHOWN).map((token) => (
          <HiddenRow
            key={token.id}
            name={nameOf(token)}
            action="Hide"
            onPress={() => void setTokenHidden(cf, token.id, true)}
          />
        ))}
      </ul>
    </Fold>
  );
}
