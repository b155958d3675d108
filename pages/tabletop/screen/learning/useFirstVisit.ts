import { useEffect } from "react";
import { isInField } from "../../../foundation/layers/stack";
import { useCf, useCfStore } from "../../basics/cf";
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

/** Begins the tour by itself. A game master first sets out a scene: before that, there is little to show. */
export function useFirstVisit(): void {
  const cf = useCfStore();
  const isGm = useCf((table) => table.isGm);
  const hasTable = useCf(({ t }) => !isGm || t.scene !== null);
  useEffect(() => {
    if (!hasTable || tourSeen(isGm)) return;
    return onceNobodyWrites(() => cf.setState({ touring: true }));
  }, [cf, isGm, hasTable]);
}
