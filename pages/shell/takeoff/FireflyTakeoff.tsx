import { useState } from "react";
import { Firefly } from "../../foundation/brand/Firefly";
import { Dots } from "../../foundation/controls/Dots";
import { useLoaded } from "../../foundation/useLoaded";
import styles from "./FireflyTakeoff.module.css";
import { flightPath } from "./flightPath";

/** The list of emoji is no part of the first screen. It is here before the welcome has faded in. */
const loadEmojiText = () => import("../../foundation/emoji/EmojiText");

const SPARK_SIZES = [10, 8, 6, 5, 4];
const SPARK_GAP_MS = 120;

interface Props {
  title: string;
  status?: string;
}

/** After a sign-in the firefly flies off across the form, and a welcome fades in behind it. */
export function FireflyTakeoff({ title, status = "Loading your chats" }: Props) {
  const { EmojiText } = useLoaded(loadEmojiText, true);
  const [offsetPath] = useState(() => `path("${flightPath(innerWidth, innerHeight)}")`);
  return (
    <div className={styles.takeoff} role="status">
      <div className={styles.card}>
        <Firefly width={72} glowing />
        <h1>{EmojiText ? <EmojiText text={title} /> : title}</h1>
        <p>
          <Dots />
          {status}
        </p>
      </div>
      {SPARK_SIZES.map((width, index) => (
        <span
          key={width}
          className={styles.spark}
          style={{ offsetPath, width, animationDelay: `${(index + 1) * SPARK_GAP_MS}ms` }}
        />
      ))}
      <div className={styles.flyer} style={{ offsetPath }}>
        <Firefly width={220} flying />
      </div>
    </div>
  );
}
