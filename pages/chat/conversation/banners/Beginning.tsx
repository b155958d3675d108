import { memo } from "react";
import { StarIcon } from "../../../constellations/basics/icons";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useChatState } from "../chat";
import styles from "./banners.module.css";
import { ChatStart, EmptyChat } from "./chatBanners";
import { Start } from "./Start";
import { TrailStart } from "./TrailStart";

interface Props {
  /** Until a page has come back, nobody knows that this is the beginning. */
  loaded: boolean;
  /** Nothing is loaded and nothing queued. */
  isEmpty: boolean;
}

/** What stands above the very first message. */
export const Beginning = memo(function Beginning({ loaded, isEmpty }: Props) {
  const trail = useChatState((state) => state.threadMode);
  const nebula = useChatState((state) => state.nebula);

  if (trail) {
    return trail.parent && <TrailStart parent={trail.parent} loaded={loaded} isEmpty={isEmpty} />;
  }
  if (!loaded) return null;
  if (!nebula) return isEmpty ? <EmptyChat /> : <ChatStart />;
  return (
    <Start
      face={
        <span className={styles.star}>
          <StarIcon size={36} />
        </span>
      }
      title={`Welcome to ${nebula.name}`}
    >
      <EmojiText text={nebula.topic || "This is the start of this nebula."} />
    </Start>
  );
});
