import { type MouseEvent, useCallback, useMemo, useState } from "react";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import type { User } from "../../../../bridge/records/User";
import type { Point } from "../../../foundation/layers/placement";
import { menuPlace } from "../../../foundation/menus/menuPlace";
import { useRowKeys } from "../../../foundation/rowKeys";
import { loadAhead, useLoaded } from "../../../foundation/useLoaded";
import { loadAhead as loadConstellationAhead } from "../../basics/details";
import { pinnedOf } from "../../basics/lists/cardChanges";
import { useCards } from "../../basics/lists/lists";
import type { CxPlace } from "../../basics/ways/phase";
import { Bubble } from "./Bubble";
import { BubbleMenu } from "./BubbleMenu";
import styles from "./Bubbles.module.css";
import { useNewsHops } from "./useNewsHops";

const loadPopover = () => import("./BubblePopover");

function prepare(constellationId: string): void {
  void loadAhead(loadPopover);
  void loadConstellationAhead(constellationId);
}

interface Props {
  me: User;
  /** Leads up there. The night grows from what was pressed. */
  onEnter: (place: CxPlace, from: Element) => void;
}

/** My constellations in the sidebar of the main window. */
export function SidebarBubbles(props: Props) {
  const cards = useCards();
  return cards.length > 0 && <Bubbles cards={cards} {...props} />;
}

/** What belongs to one of them, and goes when that does. */
function useOfOne<Opened extends { id: string }>(cards: readonly ConstellationCard[]) {
  const [opened, setOpened] = useState<Opened | null>(null);
  const card = cards.find(({ id }) => id === opened?.id);
  if (opened && !card) setOpened(null);
  return [card && opened ? { ...opened, card } : null, setOpened] as const;
}

function Bubbles({ cards, me, onEnter }: Props & { cards: readonly ConstellationCard[] }) {
  const [open, setOpen] = useOfOne<{ id: string; bubble: Element }>(cards);
  const [menu, setMenu] = useOfOne<{ id: string; at: Point }>(cards);
  useNewsHops(cards, open?.id);

  const pinned = useMemo(() => pinnedOf(cards), [cards]);
  const others = useMemo(() => cards.filter(({ sidebarPin }) => sidebarPin === null), [cards]);
  const ids = [...pinned, ...others].map(({ id }) => id);
  const { tabStop, keys } = useRowKeys({
    mark: "data-bubble",
    ids,
    openId: open?.id ?? null,
    across: true,
  });

  const onPress = useCallback(
    (id: string, bubble: Element) => setOpen((now) => (now?.id === id ? null : { id, bubble })),
    [setOpen],
  );
  const onMenu = useCallback(
    (id: string, event: MouseEvent) => {
      event.preventDefault();
      setMenu({ id, at: menuPlace(event, 0) });
    },
    [setMenu],
  );
  const draw = (card: ConstellationCard) => (
    <Bubble
      key={card.id}
      card={card}
      isOpen={card.id === open?.id}
      {...{ tabStop, onPress, onMenu }}
      onNear={prepare}
    />
  );

  const { BubblePopover } = useLoaded(loadPopover, open !== null);
  return (
    <>
      <div className={styles.scroller} {...keys}>
        <ul aria-label="Your constellations" className={styles.row}>
          {/* One list: a bubble that is pinned stays the same element, which what it has opened goes by. */}
          {[
            ...pinned.map(draw),
            pinned.length > 0 && others.length > 0 && (
              <li key="divider" aria-hidden="true" className={styles.divider} />
            ),
            ...others.map(draw),
          ]}
        </ul>
      </div>
      {open && BubblePopover && (
        <BubblePopover
          key={open.id}
          me={me}
          card={open.card}
          bubble={open.bubble}
          onEnter={onEnter}
          onClose={() => setOpen(null)}
        />
      )}
      {menu && (
        <BubbleMenu
          card={menu.card}
          at={menu.at}
          pinnedIds={pinned.map(({ id }) => id)}
          onClose={() => setMenu(null)}
        />
      )}
    </>
  );
}
