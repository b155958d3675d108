import { type MouseEvent, useEffect, useState } from "react";
import { whileWanted } from "../../answers/lateAnswers";
import { OverPage } from "../../layers/OverPage";
import { useLayer } from "../../layers/useLayer";
import { EmojiText } from "../EmojiText";
import { type EmojiOrigin, emojiApi } from "./api";
import { CustomEmojiImg } from "./CustomEmojiImg";
import styles from "./EmojiCard.module.css";

const WIDTH = 280;
const ROOM_BELOW = 180;

function placeUnder(anchor: Element) {
  const { bottom, left } = anchor.getBoundingClientRect();
  return {
    top: Math.min(innerHeight - ROOM_BELOW, bottom + 6),
    left: Math.max(8, Math.min(left - 20, innerWidth - WIDTH - 12)),
    width: WIDTH,
  };
}

/** To React, the card lies inside the message. */
const keptInside = { onClick: (event: MouseEvent) => event.stopPropagation() };

function Origin({ origin }: { origin: EmojiOrigin }) {
  const { name, constellation, member } = origin;
  return (
    <>
      <div className={styles.head}>
        <CustomEmojiImg emoji={origin} className="cemoji cemoji--card" />
        <div>
          <strong>:{name}:</strong>
          <p>
            <EmojiText text={`From ${constellation?.name ?? "a private constellation"}`} />
          </p>
        </div>
      </div>
      {!member && (
        <p className={styles.howToUse}>
          <EmojiText
            text={
              constellation?.public
                ? `Join ${constellation.name} to use it yourself. Emoji are free on Nimbro.`
                : "Members of its constellation can use it anywhere on Nimbro, for free."
            }
          />
        </p>
      )}
    </>
  );
}

interface Props {
  emojiId: string;
  anchor: Element;
  onClose(): void;
}

/** Tells where a custom emoji comes from. */
export function EmojiCard({ emojiId, anchor, onClose }: Props) {
  const card = useLayer({ onClose, anchor });
  const [origin, setOrigin] = useState<EmojiOrigin>();
  useEffect(
    () =>
      whileWanted(emojiApi.info(emojiId), (answer) => {
        if (answer.ok) setOrigin(answer.data);
      }),
    [emojiId],
  );

  return (
    <OverPage>
      <div
        ref={card}
        className={styles.card}
        style={placeUnder(anchor)}
        role="dialog"
        aria-label="Custom emoji"
        aria-live="polite"
        {...keptInside}
      >
        {origin ? <Origin origin={origin} /> : <p>Loading…</p>}
      </div>
    </OverPage>
  );
}
