import type { ReactNode } from "react";
import { Firefly } from "../../foundation/brand/Firefly";
import { Garden } from "../../foundation/brand/Garden";
import { Wordmark } from "../../foundation/brand/Wordmark";
import { Dots } from "../../foundation/controls/Dots";
import { VideoIcon } from "../../foundation/icons/calls";
import { ChatIcon, FriendsIcon } from "../../foundation/icons/people";
import styles from "./BrandPanel.module.css";

/** Places in percent of the panel. Each firefly flies with the glow next to it, one pair at a time. */
const FIREFLIES = [
  { left: 72, top: 13, width: 100, mirrored: true },
  { left: 22, top: 69, width: 60, mirrored: false },
  { left: 68, top: 68, width: 44, mirrored: true },
];
const GLOWS = [
  { left: 61, top: 11, mirrored: false },
  { left: 31, top: 84, mirrored: true },
  { left: 88, top: 53, mirrored: false },
];

/** Scattered by a fixed rule, so that the sky is the same every night. */
const scatter = (seed: number) => Math.abs(Math.sin(seed) * 10_000) % 1;
const STARS = Array.from({ length: 56 }, (_, star) => ({
  cx: `${scatter(star + 1) * 100}%`,
  cy: `${scatter(star + 101) * 100}%`,
  r: 0.5 + scatter(star + 201) * 0.7,
  opacity: 0.7 - scatter(star + 101) * 0.6,
}));

const flying = ({ left, top, mirrored }: (typeof GLOWS)[number], turn: number) => ({
  left: `${left}%`,
  top: `${top}%`,
  scale: mirrored ? "-1 1" : "1",
  "--turn": turn,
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
      {GLOWS.map((glow, turn) => (
        <span key={glow.left} className={styles.glow} style={flying(glow, turn)} />
      ))}
      {FIREFLIES.map((firefly, turn) => (
        <span key={firefly.left} className={styles.firefly} style={flying(firefly, turn)}>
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
