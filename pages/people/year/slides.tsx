/*
 * Turns the numbers of a year into the slides the dialog steps through. Each builder takes what it
 * needs from the record and returns a heading with its content. Those that may have nothing to
 * tell return a list, empty or with one slide, so the final function can spread them in place and
 * keep the order fixed. The opening, the calls and the closing come in any year.
 */
import type { ReactNode } from "react";
import type { YearInGlow } from "../../../bridge/records/YearInGlow";
import { Firefly } from "../../foundation/brand/Firefly";
import { Emoji } from "../../foundation/emoji/Emoji";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { formatWith } from "../../foundation/time/formatWith";
import { ClosestFriends } from "./ClosestFriends";
import { counted, enters, grouped } from "./parts";
import styles from "./slides.module.css";

export interface Slide {
  /**
   * Also used as a React key by the dialog, so no two slides of a year may share one.
   */
  kicker: string;
  content: ReactNode;
}

/**
 * From here on call time is told in hours. 119 stays "119 minutes", while 150 gives 2.5 and
 * becomes "3 hours". The smallest result is 2, so "hours" needs no singular.
 */
const HOURS_FROM_MINUTES = 120;

const monthAndDay = formatWith({ month: "long", day: "numeric" });

function opening({ year, soFar, messagesSent, busiestDay }: YearInGlow): Slide {
  // At noon, so that the day is the same in every time zone.
  const day = busiestDay && monthAndDay(`${busiestDay.day}T12:00`);
  // The message count stands in bold apart from its noun, so the plural is chosen here rather than
  // by counted(). Without a busiest day, day is null and its sentence is dropped.
  return {
    kicker: soFar ? `Your ${year} so far` : `Your ${year}`,
    content: (
      <>
        <Firefly width={112} glowing />
        <h2 className={styles.title}>Year in Glow</h2>
        <p className={styles.big}>
          <strong>{grouped(messagesSent)}</strong> {messagesSent === 1 ? "message" : "messages"}{" "}
          sent
        </p>
        {day && (
          <p>
            Your busiest day was {day} with {counted(busiestDay.messages, "message")}.
          </p>
        )}
      </>
    ),
  };
}

function closest(year: YearInGlow): Slide[] {
  if (year.topFriends.length === 0) return [];
  return [{ kicker: "Who you glowed with most", content: <ClosestFriends {...year} /> }];
}

function longest({ longestGlow, people }: YearInGlow): Slide[] {
  if (!longestGlow) return [];
  // The friend may be missing from people. The slide is still shown then, with "a friend" for the
  // name, whereas the list of closest friends leaves such a person out.
  const friend = people.find(({ id }) => id === longestGlow.userId);
  return [
    {
      kicker: "Your longest glow",
      content: (
        <>
          <div className={styles.orb} />
          <p className={styles.big}>
            <strong>{counted(longestGlow.days, "day")}</strong>
          </p>
          <p>
            with <EmojiText text={friend?.displayName ?? "a friend"} />
          </p>
        </>
      ),
    },
  ];
}

function calls({ callMinutes, calls, photosSent, gifsSent }: YearInGlow): Slide {
  const time =
    callMinutes < HOURS_FROM_MINUTES
      ? counted(callMinutes, "minute")
      : `${Math.round(callMinutes / 60)} hours`;
  // These counts are written without digit grouping, so 1200 GIFs read "1200 GIFs". A zero is kept
  // and takes the plural, as in "0 photos".
  const sent = [counted(calls, "call"), counted(photosSent, "photo"), counted(gifsSent, "GIF")];
  return {
    kicker: "On calls",
    content: (
      <>
        <p className={styles.big}>
          <strong>{time}</strong>
        </p>
        <p>across {sent.join(" · ")}</p>
      </>
    ),
  };
}

function favorites({ topEmoji }: YearInGlow): Slide[] {
  // The list is shown in the order it came and is not sorted here, so its first entry must be the
  // one used most. That entry is repeated in words below the row, with its count grouped.
  const [first] = topEmoji;
  if (!first) return [];
  return [
    {
      kicker: "Your top emoji",
      content: (
        <>
          <ul className={styles.emoji}>
            {topEmoji.map(({ emoji, count }, rank) => (
              <li key={emoji} style={enters(rank)} title={counted(count, "time")}>
                <Emoji emoji={emoji} />
              </li>
            ))}
          </ul>
          <p>
            <EmojiText text={first.emoji} /> {counted(first.count, "time", grouped(first.count))}
          </p>
        </>
      ),
    },
  ];
}

/**
 * A finished 2025 says "See you in 2026". A year still running points to December instead.
 */
const closing = ({ year, soFar }: YearInGlow): Slide => ({
  kicker: "Thanks for glowing",
  content: (
    <>
      <Firefly width={112} glowing />
      <h2 className={styles.title}>
        <EmojiText text={`See you in ${soFar ? "December" : year + 1} ✨`} />
      </h2>
    </>
  ),
});

/** Only what there is to tell of; three at least. */
export const yearSlides = (year: YearInGlow): Slide[] => [
  opening(year),
  ...closest(year),
  ...longest(year),
  calls(year),
  ...favorites(year),
  closing(year),
];
