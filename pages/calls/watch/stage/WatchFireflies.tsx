/*
 * Draws the reactions now in the air, taken from the fireflies store, and the small light that the
 * reaction buttons use too. While mounted, it follows the reactions of one call, and each one in
 * the store becomes a light with its sender's name.
 */
import { type CSSProperties, useEffect } from "react";
import type { WatchReaction } from "../../../../bridge/records/Watch";
import { Emoji } from "../../../foundation/emoji/Emoji";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { type Firefly, followReactions, useFireflies } from "./fireflies";
import { useNameOf } from "./names";
import styles from "./WatchFireflies.module.css";

const GLYPHS: Record<WatchReaction, string> = { heart: "❤️", laugh: "😂", wow: "😮", fire: "🔥" };

/** A small light with a reaction in it. */
export const ReactionLight = ({ reaction }: { reaction: WatchReaction }) => (
  <span className={styles.light} aria-hidden="true">
    <Emoji emoji={GLYPHS[reaction]} />
  </span>
);

/**
 * The start is a percentage from the left, and the drift goes to the style sheet as a length in
 * pixels.
 */
function Flying({ userId, reaction, from, drift }: Firefly) {
  const name = useNameOf(userId);
  return (
    <span
      className={styles.firefly}
      style={{ left: `${from}%`, "--drift": `${drift}px` } as CSSProperties}
    >
      <ReactionLight reaction={reaction} />
      <span className={styles.name}>
        <EmojiText text={name} />
      </span>
    </span>
  );
}

/** The reactions of the people in the call rise over the video. */
export function WatchFireflies({ callId }: { callId: string }) {
  const flying = useFireflies(({ flying }) => flying);
  // What followReactions returns is the effect's cleanup, so another callId ends the old following
  // before the new one starts.
  useEffect(() => followReactions(callId), [callId]);
  return (
    <div className={styles.sky}>
      {flying.map((firefly) => (
        <Flying key={firefly.id} {...firefly} />
      ))}
    </div>
  );
}
