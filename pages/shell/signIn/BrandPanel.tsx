import type { ReactNode } from "react";
import { Firefly } from "../../foundation/brand/Firefly";
import { Garden } from "../../foundation/brand/Garden";
import { Wordmark } from "../../foundation/brand/Wordmark";
import { Dots } from "../../foundation/controls/Dots";
import { VideoIcon } from "../../foundation/icons/calls";
import { ChatIcon, FriendsIcon } from "../../foundation/icons/people";
import styles from "./BrandPanel.module.css";

/** Places in percent of the panel; each drifts at a pace of its own, in seconds. */
const FIREFLIES = [
  { left: 72, top: 13, width: 100, pace: 7, mirrored: true },
  { left: 22, top: 69, width: 60, pace: 9, mirrored: false },
  { left: 68, top: 68, width: 44, pace: 8, mirrored: true },
];
const GLOWS = [
  { left: 61, top: 11, pace: 6 },
  { left: 88, top: 53, pace: 8 },
  { left: 31, top: 84, pace: 7 },
];

/** Scattered by a fixed rule, so that the sky is the same every night. */
const scatter = (seed: number) => Math.abs(Math.sin(seed) * 10_000) % 1;
const STARS = Array.from({ length: 56 }, (_, star) => ({
  cx: `${scatter(star + 1) * 100}%`,
  cy: `${scatter(star + 101) * 100}%`,
  r: 0.5 + scatter(star + 201) * 0.7,
  opacity: 0.7 - scatter(star + 101) * 0.6,
}));

const drifting = ({ left, top, pace }: (typeof GLOWS)[number]) => ({
  left: `${left}%`,
  top: `${top}%`,
  animationDuration: `${pace}s`,
});

/** The garden beside the forms: golden by day, lit by fireflies by night. */
export function BrandPanel({ children }: { children: ReactNode }) {
  return (
    <aside className={`${styles.panel} drag-area`}>
      <svg className={styles.stars} aria-hidden="true">
        {STARS.map((star) => (
          <circle key={star.cx} {...star} />
        ))}
      </svg>
      <Garden />
      {GLOWS.map((glow) => (
        <span key={glow.left} className={styles.glow} style={drifting(glow)} />
      ))}
      {FIREFLIES.map((firefly) => (
        <span
          key={firefly.left}
          className={styles.firefly}
          style={{ ...drifting(firefly), scale: firefly.mirrored ? "-1 1" : "1" }}
        >
          <Firefly width={firefly.width} glowing />
        </span>
      ))}

      <p className={styles.mark}>
        <Firefly width={48} />
        <Wordmark height={20} />
      </p>
      <div className={styles.hello}>
        <h2>
          Glow on. <span>Say hi.</span>
        </h2>
        {children}
      </div>
      <p className={styles.tagline}>A brighter kind of together.</p>
    </aside>
  );
}

/** Under the headline, for somebody who comes back. */
export function SampleChat() {
  return (
    <div className={styles.chat}>
      <p className={styles.theirs}>Hey! We gaming tonight?</p>
      <p className={styles.mine}>Duh! It's MMO time!</p>
      <div className={styles.typing} role="img" aria-label="Typing">
        <Dots />
      </div>
    </div>
  );
}

/** Under the headline, for somebody new. */
export function Features() {
  return (
    <ul className={styles.features}>
      <li>
        <ChatIcon /> Instant messages and group chats
      </li>
      <li>
        <VideoIcon /> Voice, video and screen sharing
      </li>
      <li>
        <FriendsIcon /> See who's online, away or busy
      </li>
    </ul>
  );
}
