import { type RefObject, useLayoutEffect, useMemo, useRef, useState } from "react";
import type { Roll } from "../../../../bridge/records/tabletop/Roll";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { useDrawnRows } from "../../../foundation/drawnRows";
import { RowBoundary } from "../../../foundation/RowBoundary";
import { useRowKeys } from "../../../foundation/rowKeys";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { loadOlderRolls, ROLL_PAGE } from "../../basics/actions/rolling";
import { useCf, useCfStore } from "../../basics/cf";
import { PanelHead } from "../PanelHead";
import { RollRow } from "./RollRow";
import styles from "./RollsPanel.module.css";
import { inWords, landsOnMap } from "./rolls";

const ROW_HEIGHT = 64;

const UNREADABLE = <p className={styles.hint}>This roll can’t be shown.</p>;

/** All rolls that I may know of, the newest first. */
export function RollsPanel() {
  const rolls = useCf(({ t }) => t.rolls);
  const scroller = useRef<HTMLDivElement>(null);
  useKeptPlace(scroller, rolls);
  return (
    <div className={styles.panel}>
      <PanelHead title="Roll history" />
      <NewestInWords />
      {rolls.length === 0 ? (
        <p className={styles.hint}>No rolls yet. Use the dice below, or type /roll 1d20+5.</p>
      ) : (
        <div ref={scroller} className={styles.scroller} tabIndex={-1}>
          <RollList rolls={rolls} />
          <Older rolls={rolls} />
        </div>
      )}
    </div>
  );
}

/** Whoever reads older rolls goes on reading when there is a new one. */
function useKeptPlace(scroller: RefObject<HTMLElement | null>, rolls: readonly Roll[]): void {
  const newest = useRef(rolls[0]?.id);
  useLayoutEffect(() => {
    const added = rolls.findIndex(({ id }) => id === newest.current);
    newest.current = rolls[0]?.id;
    const box = scroller.current;
    if (box && added > 0 && box.scrollTop >= ROW_HEIGHT) box.scrollTop += added * ROW_HEIGHT;
  }, [scroller, rolls]);
}

/**
 * Reads out what is new. The list can't: rows come into it whenever it is scrolled. What lands on the map
 * is read out there.
 */
function NewestInWords() {
  const id = useCf(({ t }) => t.rolls[0]?.id);
  const words = useCf((cf) => {
    const [newest] = cf.t.rolls;
    return newest && !landsOnMap(cf, newest) ? inWords(cf, newest) : "";
  });
  return (
    <div role="status" className={styles.unseen}>
      {/* Anew for each: the same words may follow one another. */}
      <p key={id}>{words}</p>
    </div>
  );
}

/** Of thousands of rolls, only those near the window are drawn. */
function RollList({ rolls }: { rolls: readonly Roll[] }) {
  const list = useRef<HTMLOListElement>(null);
  const ids = useMemo(() => rolls.map(({ id }) => id), [rolls]);
  const { tabStopId, tabStop, keys } = useRowKeys({ mark: "data-roll", ids, openId: null });
  const drawn = useDrawnRows({
    list,
    count: rolls.length,
    rowHeight: ROW_HEIGHT,
    held: ids.indexOf(tabStopId),
  });
  return (
    <div {...keys}>
      <ol
        ref={list}
        aria-label="Rolls"
        className={styles.list}
        style={{ height: rolls.length * ROW_HEIGHT }}
      >
        {drawn.map((index) => {
          const roll = rolls[index] as Roll;
          return (
            <li
              key={roll.id}
              data-roll={roll.id}
              aria-posinset={index + 1}
              aria-setsize={rolls.length}
              style={{ top: index * ROW_HEIGHT }}
            >
              <RowBoundary where="roll-history" record={roll} fallback={UNREADABLE}>
                <RollRow roll={roll} tabStop={tabStop} />
              </RowBoundary>
            </li>
          );
        })}
      </ol>
    </div>
  );
}

function Older({ rolls }: { rolls: readonly Roll[] }) {
  const cf = useCfStore();
  const [busy, run] = useBusy();
  /** There is nothing before this one. When the list has been cut since, it ends with another. */
  const [firstId, setFirstId] = useState<string | null>(null);
  if (rolls.length < ROLL_PAGE || rolls.at(-1)?.id === firstId) return null;
  return (
    <div className={styles.older}>
      <Button
        small
        look="quiet"
        disabled={busy}
        aria-busy={busy}
        onClick={({ currentTarget }) => {
          passFocusUp(currentTarget);
          void run(async () => {
            const id = await loadOlderRolls(cf);
            if (id) setFirstId(id);
          });
        }}
      >
        {busy ? "Loading…" : "Show older rolls"}
      </Button>
    </div>
  );
}
