import { memo } from "react";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { memberCountLabel } from "../../../chat/basics/titles";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import type { Point } from "../../../foundation/layers/placement";
import { menuPlace } from "../../../foundation/menus/menuPlace";
import { countText } from "../../../foundation/text/countText";
import { useTimeZone } from "../../../foundation/time/minuteClock";
import { firstName } from "../../../people/basics/names";
import { themeOf } from "../../basics/colors";
import { SpeakerIcon, StarIcon } from "../../basics/icons";
import { talkingText } from "../../basics/nebulas/chatRules";
import { openConstellation } from "../../basics/ways/joining";
import { preloadConstellation } from "../../basics/ways/preload";
import { StarChart } from "../art/StarChart";
import styles from "./MyConstellationCard.module.css";
import { quietLabel } from "./quietLabel";
import { Subject } from "./Subject";
import { countsText } from "./texts";

/** As wide as a card in the smallest window. */
const CHART = { width: 288, height: 96 };

function newsIn({ mentionCount, unreadCount }: ConstellationCard): string | null {
  if (mentionCount > 0) return "@you";
  return unreadCount > 0 ? `${countText(unreadCount)} new` : null;
}

export interface MenuPress {
  id: string;
  at: Point;
}

interface Props {
  card: ConstellationCard;
  /** When the dashboard was, by which days are counted. */
  openedAt: number;
  onMenu: (press: MenuPress) => void;
}

/** The button lies over the whole card, and under none of its words. */
export const MyConstellationCard = memo(function MyConstellationCard(props: Props) {
  const { card, openedAt, onMenu } = props;
  const { id, name, color, memberCount, onlineCount, role } = card;
  const { glow } = themeOf(color);
  const news = newsIn(card);
  return (
    <article className={styles.card}>
      <StarChart id={id} sky={card.sky} color={glow} {...CHART} />
      {news && (
        <span className={styles.news} data-mention={card.mentionCount > 0}>
          {news}
        </span>
      )}
      <Subject constellation={card} line={countsText(card)} heading="h2" ring={glow} />
      <p className={styles.role} style={role.owner ? undefined : { color: glow }}>
        <EmojiText text={role.owner ? "Owner" : role.name} />
      </p>
      <Going card={card} openedAt={openedAt} />
      <button
        type="button"
        aria-label={[name, memberCountLabel(memberCount), `${onlineCount} online`, news]
          .filter(Boolean)
          .join(", ")}
        onPointerEnter={() => void preloadConstellation(id)}
        onClick={() => openConstellation(id)}
        onContextMenu={(event) => {
          event.preventDefault();
          onMenu({ id, at: menuPlace(event) });
        }}
      />
    </article>
  );
});

/** The one thing most worth knowing of what goes on there. */
function Going({ card, openedAt }: Pick<Props, "card" | "openedAt">) {
  useTimeZone();
  const { voice, lastMention, activityAt } = card;
  if (voice) {
    return (
      <p className={styles.going} data-talks="true">
        <SpeakerIcon size={16} />
        <span>
          <EmojiText text={talkingText(voice.people, voice.nebulaName, voice.total)} />
        </span>
        {voice.live && <strong>LIVE</strong>}
      </p>
    );
  }
  const line = lastMention
    ? `${firstName(lastMention.by)} mentioned you in ${lastMention.nebulaName}`
    : quietLabel(activityAt, openedAt);
  return (
    <p className={styles.going} data-quiet={!lastMention}>
      <StarIcon size={14} />
      <span>
        <EmojiText text={line} />
      </span>
    </p>
  );
}
