/*
 * Draws one game as a list row: its art, its name, the time played and the day it was last played.
 * What stands at the end of the row is up to the caller, who passes it as children. The game's key
 * and hidden state are also put on the element as data attributes.
 */
import type { ReactNode } from "react";
import type { PlayedGame } from "../../../bridge/records/PlayedGame";
import { playtimeLabel } from "../../constellations/basics/playtimeLabel";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { SITE_LOOK } from "../basics/friendsLive";
import { GameArt } from "../basics/GameArt";
import { relativeDay } from "../basics/relativeDay";
import styles from "./GameRow.module.css";

/**
 * Taken once when the module loads, as the Steam mark looks the same on each row.
 */
const { badge, color, ink } = SITE_LOOK.steam;

export function GameRow({ game, children }: { game: PlayedGame; children: ReactNode }) {
  const { key, name, cover, seconds, lastPlayedAt, hidden, steam } = game;
  // The selector returns the finished wording, so the row redraws when the wording changes and not
  // at each tick of the clock.
  const day = useMinuteClock(({ now }) => relativeDay(lastPlayedAt, now));
  // React would write false out as data-hidden="false", which a selector for the bare attribute
  // still matches; undefined leaves the attribute off.
  return (
    <li className={styles.row} data-game={key} data-hidden={hidden || undefined}>
      <div className={styles.tile}>
        <GameArt name={name} cover={cover} size={54} flat />
        {steam && (
          <span
            title="Playtime from Steam"
            className={styles.steam}
            style={{ background: color, color: ink }}
          >
            {badge}
          </span>
        )}
      </div>
      <div className={styles.words}>
        <strong title={name}>
          <EmojiText text={name} />
        </strong>
        <p>
          {playtimeLabel(seconds)} · last played {day}
          {hidden && " · hidden"}
        </p>
      </div>
      {children}
    </li>
  );
}
