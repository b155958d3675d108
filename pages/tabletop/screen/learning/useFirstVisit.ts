import { useEffect } from "react";
import { isInField } from "../../../foundation/layers/stack";
import { type CfContextValue, useCf, useCfStore } from "../../basics/cf";
import { controls } from "../../basics/who";
import { tourSeen } from "./tour/seen";

/** At once, or when whoever writes in a chat beside the table turns to something else. */
function onceNobodyWrites(act: () => void): () => void {
  const ended = new AbortController();
  const look = () => {
    if (isInField()) return;
    ended.abort();
    act();
  };
  document.addEventListener("focusin", look, { signal: ended.signal });
  look();
  return () => ended.abort();
}

/** In a fight, all others wait for who has to roll or to act. */
function isAwaited(cf: CfContextValue): boolean {
  const { combat, tokens } = cf.t;
  if (cf.isGm || !combat) return false;
  const { rolling, current, entries } = combat;
  const waitsFor = (id: string) =>
    rolling ? entries.some(({ tokenId }) => tokenId === id) : current === id;
  return tokens.some((token) => waitsFor(token.id) && controls(cf, token));
}

/** One that is about to open counts too: else the tour would show for a moment before it. */
const hasWindow = ({ windows, isGm, setup }: CfContextValue) =>
  windows > 0 || (isGm && setup !== null);

/**
 * Begins the tour by itself. A player whom the others wait for plays first, and a window over the table, such as
 * a sheet or the setup of a new campaign, hides what it would show: the tour makes way, and begins anew afterwards.
 */
export function useFirstVisit(): void {
  const cf = useCfStore();
  const isGm = useCf((table) => table.isGm);
  const isBusy = useCf((table) => hasWindow(table) || isAwaited(table));
  useEffect(() => {
    if (tourSeen(isGm)) return;
    if (isBusy) cf.setState({ touring: false });
    else return onceNobodyWrites(() => cf.setState({ touring: true }));
  }, [cf, isGm, isBusy]);
}
