import { type MouseEvent, memo } from "react";
import type { StoreApi } from "zustand";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { Badge } from "../../../foundation/controls/Badge";
import { hopping } from "../../../foundation/motion/hops";
import { tabStopRef } from "../../../foundation/rowKeys";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { markOf } from "../../basics/lists/news";
import styles from "./Bubbles.module.css";

function spokenNameOf({ name, mentionCount, unreadCount, voice }: ConstellationCard): string {
  const unread = unreadCount > 0 ? `, ${unreadCount} new` : "";
  const news = mentionCount > 0 ? ", mentioned you" : unread;
  return name + news + (voice ? `, ${voice.total} in voice` : "");
}

interface Props {
  card: ConstellationCard;
  isOpen: boolean;
  tabStop: StoreApi<string>;
  /** The pointer comes near. */
  onNear: (id: string) => void;
  onPress: (id: string, bubble: Element) => void;
  onMenu: (id: string, event: MouseEvent) => void;
}

/** One constellation. */
export const Bubble = memo(function Bubble(props: Props) {
  const { card, isOpen, tabStop, onNear, onPress, onMenu } = props;
  const { id, name, color, iconVersion, mentionCount, unreadCount, voice, sidebarPin } = card;
  return (
    <li data-bubble={id}>
      <button
        ref={tabStopRef(tabStop, id)}
        type="button"
        className={styles.bubble}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        title={sidebarPin === null ? name : `${name} (pinned)`}
        {...hopping(`cx:${id}`)}
        onPointerEnter={() => onNear(id)}
        onClick={({ currentTarget, detail }) => detail < 2 && onPress(id, currentTarget)}
        onContextMenu={(event) => onMenu(id, event)}
      >
        {/* A label on the button itself would have to contain the initials. */}
        <span role="img" aria-label={spokenNameOf(card)}>
          <ConstellationIcon {...{ id, name, color, iconVersion }} size={40} />
        </span>
        <span
          aria-hidden="true"
          className={styles.news}
          data-mentioned={mentionCount > 0 || undefined}
        >
          <Badge count={mentionCount || unreadCount}>{markOf(card)}</Badge>
        </span>
        {voice && <span aria-hidden="true" className={styles.voice} />}
      </button>
    </li>
  );
});
