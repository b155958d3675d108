import { useLayoutEffect, useRef, useState } from "react";
import { type CfContextValue, useCf } from "../../basics/cf";
import { controls } from "../../basics/who";
import { TokenCard } from "../../table/tokens/TokenCard";
import styles from "./MapPlace.module.css";

/** With another tool it waits until that is put away, and with the players' map until the game goes on. */
function openIn(cf: CfContextValue) {
  const { t, isGm, tool, cardId } = cf;
  if (tool !== "select" || (t.campaign.live.paused && !isGm)) return null;
  const token = t.tokens.find(({ id }) => id === cardId);
  return token && controls(cf, token) ? token : null;
}

/** Whether the token lies where cards stand, at the right, and would be seen beside one at the left. */
function isBetterAtLeft(place: HTMLElement, id: string): boolean {
  const token = document.querySelector(`[data-token="${CSS.escape(id)}"]`)?.getBoundingClientRect();
  const map = place.parentElement?.getBoundingClientRect();
  if (!token || !map) return false;
  const { offsetWidth: width } = place;
  return token.x + token.width / 2 > Math.max(map.right - width, map.left + width);
}

/** The card of a token stands beside it, as long as there is room. */
export function OpenCard() {
  const token = useCf(openIn);
  const isAiming = useCf(({ armed, cardId }) => armed?.attackerId === cardId);
  const id = token?.id;
  const ref = useRef<HTMLDivElement>(null);
  const [isAtLeft, setAtLeft] = useState(false);
  useLayoutEffect(() => {
    const place = ref.current;
    // What waits for somebody stays where it is: a press on it may be on its way.
    const isShared = place?.previousElementSibling?.querySelector("section");
    if (place && id && !isShared) setAtLeft(isBetterAtLeft(place, id));
  }, [id]);
  return (
    <div ref={ref} className={styles.card} data-at-left={isAtLeft} data-aiming={isAiming}>
      {token && <TokenCard key={token.id} token={token} />}
    </div>
  );
}
