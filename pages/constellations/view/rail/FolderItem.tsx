/*
 * Draws a folder in the rail as a button that opens and closes it, with its tiles below while it
 * is open. Whether it is open is kept in the folder's record and not here: a click asks for the
 * opposite, and the new look comes back through the props. Closed, it stands in for its
 * constellations with a few small icons and the sum of their news.
 */
import type { CSSProperties, ReactNode } from "react";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import type { Folder } from "../../../../bridge/records/constellations/Folder";
import { ChevronIcon } from "../../../foundation/icons/editing";
import type { Point } from "../../../foundation/layers/placement";
import { menuPlace } from "../../../foundation/menus/menuPlace";
import { countText } from "../../../foundation/text/countText";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { FOLDER_COLORS, stripColorsOf } from "../../basics/colors";
import { editFolder } from "../../basics/lists/folders";
import styles from "./FolderItem.module.css";
import { NewsMark } from "./NewsMark";
import type { DragLook } from "./Tile";

type Cards = readonly ConstellationCard[];

/** So many of its constellations show while it is closed. */
const GRID_MAX = 4;

/** One that was never named is called by what lies in it. */
export const folderName = ({ name }: Folder, cards: Cards) =>
  name || cards.map((card) => card.name).join(", ");

/** What the open constellation has, I see there. */
function newsIn(cards: Cards, openId: string | undefined) {
  // Mentions count in place of unread messages, not on top of them. Cards with 2 mentions and 5
  // unread, and with 0 and 3, make 2 + 3 = 5, and callsOnMe is true because of the first.
  const others = cards.filter(({ id }) => id !== openId);
  return {
    count: others.reduce((sum, card) => sum + (card.mentionCount || card.unreadCount), 0),
    callsOnMe: others.some(({ mentionCount }) => mentionCount > 0),
  };
}

interface Props extends DragLook {
  folder: Folder;
  cards: Cards;
  /**
   * The constellation that is on screen, if there is one; it has nothing to do with whether the
   * folder is open.
   */
  openId: string | undefined;
  /** A constellation has just come into it. */
  swallows: boolean;
  onMenu: (at: Point) => void;
  /** The field for its name, while that is written. */
  naming: ReactNode;
  /** Its tiles, which show while it is open. */
  children: ReactNode;
}

/** Several constellations in the place of one. */
export function FolderItem(props: Props) {
  const { folder, cards, openId, swallows, isDragged, drop, onMenu, naming, children } = props;
  // `open` says that the folder is unfolded, while `openId` names a constellation.
  const { id, color, open } = folder;
  const name = folderName(folder, cards);
  const { count, callsOnMe } = newsIn(cards, openId);
  // Marks the head only while the folder is closed, when the tile of the open constellation can't
  // be seen.
  const holdsOpen = cards.some((card) => card.id === openId);
  // React writes a false `data-` attribute out as "false", so `|| undefined` is what leaves it
  // off. The mark gets a number only if somebody was mentioned: 7 unread messages alone give it
  // count 0 with isNew set, though the label still says "7 new". An empty color falls back to the
  // first of the folder colors.
  return (
    <li
      data-rail={id}
      data-dragged={isDragged || undefined}
      data-drop={drop}
      className={styles.folder}
      style={{ "--folder": color || FOLDER_COLORS[0] } as CSSProperties}
    >
      {naming}
      <button
        type="button"
        data-rail={id}
        draggable
        className={`${styles.head} ${swallows ? styles.swallowing : ""}`}
        data-here={(holdsOpen && !open) || undefined}
        aria-expanded={open}
        aria-label={`${name} folder, ${cards.length} constellations${count > 0 ? `, ${count} new` : ""}`}
        title={name}
        onClick={() => void editFolder(id, { open: !open })}
        onContextMenu={(event) => {
          // Keeps the browser's own menu from opening over this one.
          event.preventDefault();
          onMenu(menuPlace(event));
        }}
      >
        {open ? (
          <ChevronIcon direction="up" size={18} strokeWidth={2.2} />
        ) : (
          <>
            <span className={styles.grid}>
              {cards.slice(0, GRID_MAX).map((card) => (
                <ConstellationIcon
                  key={card.id}
                  {...card}
                  size={16}
                  colors={stripColorsOf(card.color)}
                />
              ))}
            </span>
            <NewsMark count={callsOnMe ? count : 0} text={countText(count)} isNew={count > 0} />
          </>
        )}
      </button>
      {open && <ul className={styles.inside}>{children}</ul>}
    </li>
  );
}
