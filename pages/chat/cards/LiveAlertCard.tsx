import { useState } from "react";
import type { Message } from "../../../bridge/records/Message";
import type { LiveCard } from "../../../bridge/records/MessageCards";
import { OutsideLink } from "../../foundation/controls/Button";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { LAZY } from "../attachments/pictures";
import { alertSiteName, LOOK } from "../basics/alertSites";
import { messageSlots } from "../basics/messageSlots";
import styles from "./LiveAlertCard.module.css";
import { factsOf, isCardUrl } from "./liveAlerts";
import { previewImageUrl } from "./previews";

/** A stream that has begun, or a new video. */
export function LiveAlertCard({ message, card }: { message: Message; card: LiveCard }) {
  const { kind, site, url, channelName, title } = card;
  const { letters, color } = LOOK[site];
  const name = alertSiteName(site);
  const [failed, setFailed] = useState(false);
  const isLive = kind === "live";
  const facts = factsOf(card);
  return (
    <div className={styles.card}>
      <p className={styles.head}>
        <span className={styles.site} style={{ background: color }} aria-hidden="true">
          {letters}
        </span>
        <span>
          <strong>
            <EmojiText text={channelName} />
          </strong>
          {` on ${name}`}
        </span>
      </p>
      <div
        className={styles.picture}
        style={{ background: `linear-gradient(135deg, ${color}, #1c1210)` }}
      >
        {message.linkPreview?.image && !failed && (
          <img {...LAZY} src={previewImageUrl(message)} alt="" onError={() => setFailed(true)} />
        )}
        <span className={styles.tag} data-live={isLive || undefined}>
          {isLive ? "LIVE" : "NEW VIDEO"}
        </span>
      </div>
      <p className={styles.title}>
        <EmojiText text={title || (isLive ? `${channelName} is live` : "New video")} />
      </p>
      {facts && (
        <p className={styles.facts}>
          <EmojiText text={facts} />
        </p>
      )}
      {isCardUrl(card) && (
        <p className={styles.buttons}>
          {messageSlots.watchTogether?.(card, message.conversationId)}
          <OutsideLink look="quiet" small href={url}>
            Open on {name}
          </OutsideLink>
        </p>
      )}
    </div>
  );
}
