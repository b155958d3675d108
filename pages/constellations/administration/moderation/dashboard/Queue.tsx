/*
 * Shows the waiting items under tabs and carries each decision to the server. A card hands its
 * request to `decide`, which writes it through the page copy, takes the item out of that copy and
 * loads again; meanwhile `busy` disables the fieldset around all cards. `Growing` keeps long
 * queues cheap by drawing them in steps.
 */
import { type ReactNode, useEffect, useId, useRef, useState } from "react";
import type { ApiResult } from "../../../../../bridge/records/ApiResult";
import type {
  ModQueueItem,
  NightWatchDashboard,
} from "../../../../../bridge/records/constellations/NightWatch";
import type { User } from "../../../../../bridge/records/User";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { TabBar } from "../../../../foundation/controls/TabBar";
import { onScrollAround } from "../../../../foundation/drawnRows";
import { Empty } from "../../../../foundation/rows/Section";
import { showToast } from "../../../../foundation/toast";
import { useHere } from "../../../basics/here";
import styles from "./Queue.module.css";
import { QueueCard } from "./QueueCard";
import { watch } from "./watch";

/**
 * Cards drawn at first, and added each time the end comes near.
 */
const STEP = 20;

/**
 * The kind is part of the key, so a report and an appeal with the same id are not taken for one
 * another, neither as React keys nor when a decided item is filtered out.
 */
const keyOf = ({ kind, id }: ModQueueItem) => `${kind}:${id}`;

interface Props {
  data: NightWatchDashboard;
  onBan: (person: User) => void;
  onAppeal: (appealId: string) => void;
  /** Beside the queue, below its tabs. */
  children: ReactNode;
}

/** All that waits for a decision. One is made at a time. */
export function Queue({ data, onBan, onAppeal, children }: Props) {
  const { constellationId } = useHere();
  const panelId = useId();
  const [tabId, setTabId] = useState("all");
  const [busy, run] = useBusy();
  // The tab numbers come from the counts and not from the length of `queue`: 3 reports, 2 held and
  // 1 appeal give "Needs a look · 6".
  const { reports, held, appeals } = data.counts;
  const all = { id: "all", label: `Needs a look · ${reports + held + appeals}` };
  const tabs = [
    all,
    { id: "report", label: `Reports · ${reports}` },
    { id: "held", label: `Held by AutoMod · ${held}` },
    ...(data.can.ban ? [{ id: "appeal", label: `Appeals · ${appeals}` }] : []),
  ];
  // Without the right to ban there is no appeals tab. Should that right go while the tab is open,
  // `find` comes back empty and `all` opens instead.
  const open = tabs.find(({ id }) => id === tabId) ?? all;
  // Comparing with `all` by identity works because `open` is picked from objects made in this same
  // render.
  const items = data.queue.filter(({ kind }) => open === all || open.id === kind);

  // `isOver` is false for steps that leave the item waiting, such as assigning a report. It then
  // stays in the list and is just brought up to date by the load.
  const decide = (item: ModQueueItem, send: () => Promise<ApiResult<null>>, isOver = true) =>
    run(async () => {
      const copy = watch.of(constellationId);
      const answer = await copy.write(send(), showToast);
      // It goes at once, whichever load comes next.
      if (answer?.ok && isOver)
        copy.hear(
          (old) =>
            old && { ...old, queue: old.queue.filter((each) => keyOf(each) !== keyOf(item)) },
        );
      // This also runs after a refusal, so the list shows what the server has now, for instance
      // when somebody else was quicker.
      await copy.load();
    });

  return (
    <div className={styles.columns}>
      <TabBar
        label="What to look at"
        tabs={tabs}
        open={open}
        panelId={panelId}
        onOpen={({ id }) => setTabId(id)}
      />
      <div id={panelId} role="tabpanel" aria-label={open.label} tabIndex={-1}>
        {items.length === 0 ? (
          <Empty>
            Nothing waiting. Reports from members and messages AutoMod holds show up here.
          </Empty>
        ) : (
          <fieldset disabled={busy} className={styles.cards}>
            <Growing key={open.id} items={items}>
              {(item) => (
                <QueueCard
                  key={keyOf(item)}
                  item={item}
                  can={data.can}
                  onDecide={decide}
                  onBan={onBan}
                  onAppeal={onAppeal}
                />
              )}
            </Growing>
          </fieldset>
        )}
      </div>
      {children}
    </div>
  );
}

interface GrowingProps {
  items: readonly ModQueueItem[];
  children: (item: ModQueueItem) => ReactNode;
}

/** After a raid hundreds can wait. More are drawn as the end of the list comes near. */
function Growing({ items, children }: GrowingProps) {
  const list = useRef<HTMLUListElement>(null);
  // The key on `Growing` is the open tab, so another tab starts at the first step again.
  const [length, setLength] = useState(STEP);
  const hasMore = length < items.length;
  // The updater form of `setLength` spares the effect the length itself: it listens once while
  // there is more and stops when all items are drawn.
  useEffect(() => {
    if (!hasMore) return;
    return onScrollAround(list, () => {
      const end = list.current?.getBoundingClientRect().bottom ?? 0;
      // The end counts as near within one window height below what is seen. In a window 800 high,
      // an end at 1500 is under 1600, and 20 cards become 40.
      if (end < 2 * innerHeight) setLength((before) => before + STEP);
    });
  }, [hasMore]);
  return <ul ref={list}>{items.slice(0, length).map(children)}</ul>;
}
