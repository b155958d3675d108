import { useLayoutEffect, useState } from "react";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { moveFocusInto } from "../../../foundation/layers/focus";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { isInField } from "../../../foundation/layers/stack";
import { changeHealth, editToken } from "../../basics/actions/tokens";
import { useCf, useCfStore } from "../../basics/cf";
import { useWayBack } from "../../basics/useWayBack";
import { TokenAttacks } from "../attacks/TokenAttacks";
import { HealthChange } from "./HealthChange";
import { steady } from "./steady";
import { TokenBars } from "./TokenBars";
import styles from "./TokenCard.module.css";
import { TokenConditions } from "./TokenConditions";
import { TokenHead } from "./TokenHead";
import { TokenHeight } from "./TokenHeight";
import { TokenSettings } from "./TokenSettings";
import { Visibility } from "./Visibility";

/** All of one token that its viewer may see and change. Made anew for each. */
export function TokenCard({ token }: { token: Token }) {
  const cf = useCfStore();
  const isGm = useCf((table) => table.isGm);
  const takesFocus = useCf((table) => table.cardTakesFocus);
  const ref = useWayBack<HTMLElement>();
  useLayoutEffect(() => {
    if (!takesFocus || !ref.current) return;
    moveFocusInto(ref.current);
    cf.setState({ cardTakesFocus: false });
  }, [cf, ref, takesFocus]);
  // The table's Escape is not for somebody in a field.
  const [isWriting, setWriting] = useState(false);
  return (
    <section
      ref={ref}
      tabIndex={-1}
      aria-label={token.name || "Token"}
      className={styles.card}
      onFocus={() => setWriting(isInField())}
      onBlur={() => setWriting(false)}
    >
      {isWriting && <OnEscape onEscape={() => cf.setState({ cardId: null })} />}
      <TokenHead token={token} />
      <div className={styles.body}>
        {isGm && token.layer !== "map" && <Visibility token={token} />}
        <TokenAttacks token={token} />
        <Details token={token} />
      </div>
    </section>
  );
}

const Details = steady(({ token }) => {
  const cf = useCfStore();
  const isGm = useCf((table) => table.isGm);
  const { id, layer, bars, locked = false } = token;
  const isGround = layer === "map";
  return (
    <>
      <TokenBars id={id} bars={bars} />
      {bars[0] && bars[0].value !== null && (
        <HealthChange
          damage="Damage"
          most={9999}
          onChange={(how, amount) => amount > 0 && void changeHealth(cf, id, how, amount)}
        />
      )}
      <TokenConditions token={token} />
      {!isGround && <TokenHeight token={token} />}
      {!isGround && isGm && (
        <Checkbox
          checked={locked}
          onChange={(next) => void editToken(cf, id, () => ({ locked: next }))}
        >
          Locked (players can’t move it)
        </Checkbox>
      )}
      {isGm && <TokenSettings token={token} />}
    </>
  );
});
