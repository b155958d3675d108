import { type KeyboardEvent, useState } from "react";
import { flushSync } from "react-dom";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import type { Point } from "../../../foundation/layers/placement";
import { prefersLessMotion } from "../../../foundation/motion/lessMotion";
import { useConstellationsPhase } from "../../basics/ways/phase";
import { FolderItem } from "./FolderItem";
import { FolderMenu } from "./FolderMenu";
import { FolderName } from "./FolderName";
import { folderWith, stepFrom } from "./items";
import styles from "./StripRail.module.css";
import { Swirl } from "./Swirl";
import { Tile } from "./Tile";
import { useRail } from "./useRail";
import { useRailDrag } from "./useRailDrag";

/** In pixels. */
const SIZE = 48;
const SIZE_INSIDE = 44;

/** My constellations, in my own order and in my folders. */
export function StripRail() {
  const { rail, move, passage, mayGather } = useRail();
  const openId = useConstellationsPhase(({ place }) => place?.constellationId);
  const { dragged, target, list } = useRailDrag({ rail, mayGather, onDrop: move });
  const [menu, setMenu] = useState<{ id: string; at: Point } | null>(null);
  const [namedId, setNamedId] = useState<string | null>(null);
  const chosen = rail.find(({ id }) => id === menu?.id);

  /** Alt and Shift with the arrows move the one that has the focus, as they do nebulas. */
  function onKeyDown(event: KeyboardEvent<HTMLElement>): void {
    const { key, altKey, shiftKey, ctrlKey, metaKey, currentTarget } = event;
    const button = (event.target as Element).closest("button");
    const id = button?.closest<HTMLElement>("[data-rail]")?.dataset.rail;
    if (!id || !key.startsWith("Arrow") || !altKey || !shiftKey || ctrlKey || metaKey) return;
    event.preventDefault();
    const to = stepFrom(rail, id, key);
    if (!to || (to.place === "onto" && !mayGather)) return;
    const next = flushSync(() => move(id, to));
    // It may have lost the focus on its way, or lie in a closed folder by now.
    const drawn = [id, folderWith(next, id)?.id ?? id].flatMap(
      (each) => currentTarget.querySelector(`[data-rail="${CSS.escape(each)}"]`) ?? [],
    );
    drawn[0]?.querySelector("button")?.focus();
  }

  const dragLookOf = (id: string) => ({
    isDragged: id === dragged,
    drop: id === target?.id ? target.place : undefined,
  });
  const tile = (card: ConstellationCard, size: number) => (
    <Tile
      key={card.id}
      {...{ card, size }}
      isOpen={card.id === openId}
      unwinds={passage?.folderId === null && passage.card.id === card.id}
      {...dragLookOf(card.id)}
    />
  );

  return (
    <>
      <ul className={styles.rail} {...list} onKeyDown={onKeyDown}>
        {rail.flatMap(({ id, folder, cards }) =>
          folder ? (
            <FolderItem
              key={id}
              {...{ folder, cards, openId }}
              swallows={passage?.folderId === id}
              {...dragLookOf(id)}
              onMenu={(at) => setMenu({ id, at })}
              naming={
                id === namedId && <FolderName folder={folder} onClose={() => setNamedId(null)} />
              }
            >
              {cards.map((card) => tile(card, SIZE_INSIDE))}
            </FolderItem>
          ) : (
            cards.map((card) => tile(card, SIZE))
          ),
        )}
      </ul>
      {menu && chosen?.folder && (
        <FolderMenu
          folder={chosen.folder}
          cards={chosen.cards}
          at={menu.at}
          onClose={() => setMenu(null)}
          onRename={() => setNamedId(menu.id)}
        />
      )}
      {passage?.folderId && !prefersLessMotion() && (
        <Swirl card={passage.card} folderId={passage.folderId} />
      )}
    </>
  );
}
