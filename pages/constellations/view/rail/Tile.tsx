import { memo } from "react";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { Badge } from "../../../foundation/controls/Badge";
import { reveal } from "../../../foundation/reveal";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { stripColorsOf } from "../../basics/colors";
import { goTo } from "../../basics/phase";
import { preloadConstellation } from "../../basics/preload";
import styles from "../strip/Strip.module.css";

function newsIn({ mentionCount, unreadCount }: ConstellationCard): string {
  if (mentionCount > 0) return `, ${mentionCount} ${mentionCount === 1 ? "mention" : "mentions"}`;
  return unreadCount > 0 ? ", new messages" : "";
}

interface Props {
  card: ConstellationCard;
  isOpen: boolean;
}

/** One constellation in the strip. */
export const Tile = memo(function Tile({ card, isOpen }: Props) {
  const { id, name, color, iconVersion, mentionCount, unreadCount } = card;
  return (
    <li>
      <button
        ref={isOpen ? reveal : undefined}
        type="button"
        className={styles.tile}
        aria-current={isOpen ? "page" : undefined}
        title={name}
        onPointerEnter={isOpen ? undefined : () => void preloadConstellation(id)}
        onClick={() => goTo({ constellationId: id, nebulaId: null })}
      >
        {/* A label on the button itself would have to contain the initials. */}
        <span role="img" aria-label={`${name}${isOpen ? " (open)" : ""}${newsIn(card)}`}>
          <ConstellationIcon
            {...{ id, name, color, iconVersion }}
            size={48}
            colors={stripColorsOf(color)}
          />
        </span>
        {!isOpen && (
          <span aria-hidden="true" className={styles.news}>
            <Badge count={mentionCount} />
            {mentionCount === 0 && unreadCount > 0 && <span className={styles.dot} />}
          </span>
        )}
      </button>
    </li>
  );
});
