import { useRef, useState } from "react";
import type { Fighter } from "../../../../bridge/records/tabletop/Combat";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { useCfStore } from "../../basics/cf";
import { setInitiative } from "./changes";
import styles from "./FighterRow.module.css";

/** Null for an empty box, undefined for what is no number. */
function numberIn(typed: string): number | null | undefined {
  const text = typed.trim();
  if (text === "") return null;
  return Number.isFinite(Number(text)) ? Math.round(Number(text)) : undefined;
}

/** An initiative that comes from elsewhere, such as a player's roll, counts more than what is being typed. */
export function InitiativeBox({ fighter: { tokenId, name, init } }: { fighter: Fighter }) {
  const cf = useCfStore();
  const input = useRef<HTMLInputElement>(null);
  const [typed, setTyped] = useState<string | null>(null);

  useAfterChange(init, () => {
    if (typed === null) return;
    setTyped(null);
    // The rest of what is being typed must not be added to the new number.
    if (document.activeElement === input.current)
      input.current?.closest("li")?.querySelector<HTMLElement>("button:not(:disabled)")?.focus();
  });

  function settle(): void {
    if (typed === null) return;
    setTyped(null);
    const next = numberIn(typed);
    if (next !== undefined && next !== init) setInitiative(cf, tokenId, next);
  }

  return (
    <>
      <input
        ref={input}
        aria-label={`${name}'s initiative`}
        inputMode="numeric"
        autoComplete="off"
        maxLength={5}
        className={styles.box}
        value={typed ?? init ?? ""}
        onChange={({ target }) => setTyped(target.value)}
        onBlur={settle}
        onKeyDown={({ key }) => key === "Enter" && settle()}
      />
      {typed !== null && <OnEscape onEscape={() => setTyped(null)} />}
    </>
  );
}
