import { memo } from "react";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { reveal } from "../../../foundation/reveal";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { stripColorsOf } from "../../basics/colors";
import { goTo } from "../../basics/ways/phase";
import { preloadConstellation } from "../../basics/ways/preload";
import type { Target } from "./items";
import { NewsMark } from "./NewsMark";
import styles from "./Tile.module.css";

function newsIn({ mentionCount, unreadCount }: ConstellationCard): string {
  if (mentionCount > 0) return `, ${mentionCount} ${mentionCount === 1 ? "mention" : "mentions"}`;
  return unreadCount > 0 ? ", new messages" : "";
}

/** What a drag shows on an item. */
export interface DragLook {
  isDragged: boolean;
  /** Where something would come. */
  drop: Target["place"] | undefined;
}

interface Props extends DragLook {
  card: ConstellationCard;
  isOpen: boolean;
  /** In pixels. */
  size: number;
  /** It has just come out of a folder. */
  unwinds: boolean;
}

/** One constellation in the strip. */
export const Tile = memo(function Tile(props: Props) {
  const { card, isOpen, size, unwinds, isDragged, drop } = props;
  const { id, name, color, iconVersion, mentionCount, unreadCount } = card;
  return (
    <li data-rail={id} data-dragged={isDragged || undefined} data-drop={drop} draggable>
      <button
        ref={isOpen ? reveal : undefined}
        type="button"
        className={`${styles.tile} ${unwinds ? styles.unwinding : ""}`}
        aria-current={isOpen ? "page" : undefined}
        title={name}
        onPointerEnter={isOpen ? undefined : () => void preloadConstellation(id)}
        onClick={() => goTo({ constellationId: id, nebulaId: null })}
      >
        {/* A label on the button itself would have to contain the initials. */}
        <span role="img" aria-label={`${name}${isOpen ? " (open)" : ""}${newsIn(card)}`}>
          <ConstellationIcon
            {...{ id, name, color, iconVersion, size }}
            colors={stripColorsOf(color)}
          />
        </span>
        {!isOpen && <NewsMark count={mentionCount} isNew={unreadCount > 0} />}
      </button>
    </li>
  );
});
