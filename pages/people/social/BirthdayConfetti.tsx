import { type CSSProperties, useEffect, useState } from "react";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { prefersLessMotion } from "../../foundation/motion/lessMotion";
import { readMark, writeMark } from "../../foundation/storage";
import { firstWord } from "../basics/names";
import styles from "./BirthdayConfetti.module.css";

const SHOWN_MS = 4200;
const PIECES = 60;
const COLORS = ["#ff7a59", "#ffc83d", "#5cc98a", "#4fb3e0", "#a37be8", "#ff7fb6"];

const between = (least: number, most: number) => least + Math.random() * (most - least);

function makePiece(_: unknown, place: number): CSSProperties {
  const width = between(6, 12);
  const path = {
    "--drift": `${between(-80, 80)}px`,
    "--turn": `${between(-360, 360)}deg`,
  };
  return {
    ...path,
    left: `${between(0, 100)}%`,
    width,
    height: width * 0.45,
    background: COLORS[place % COLORS.length],
    animationDelay: `${between(0, 600)}ms`,
  };
}

const keyFor = (userId: string) => `nimbro.bday.${userId}.${new Date().toDateString()}`;

interface Props {
  userId: string;
  /** The friend's display name. */
  name: string;
}

/** Rains once a day for each friend. For another friend it has to be another one. */
export function BirthdayConfetti({ userId, name }: Props) {
  const [key] = useState(() => keyFor(userId));
  const [pieces, setPieces] = useState(() =>
    readMark(key) || prefersLessMotion() ? [] : Array.from({ length: PIECES }, makePiece),
  );

  useEffect(() => {
    writeMark(key, "1");
    const timer = setTimeout(() => setPieces([]), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [key]);

  if (pieces.length === 0) return null;
  return (
    <div className={styles.burst} aria-hidden="true">
      {pieces.map((style) => (
        <i key={style.left} style={style} />
      ))}
      <p>
        <EmojiText text={`🎂 It's ${firstWord(name)}'s birthday today!`} />
      </p>
    </div>
  );
}
