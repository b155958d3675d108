/*
 * Lays out the text of a profile: names, buttons, news, current game, status, bio and any problem.
 * It keeps no state and fetches nothing; parts without content are left out. Presence feeds two of
 * them separately, the game through `activityOf` and the status line through a check of its own.
 * Only the game line follows the clock, for the time played.
 */
import type { ReactNode } from "react";
import type { GameActivity, Presence } from "../../../bridge/records/Presence";
import type { Profile } from "../../../bridge/records/Profile";
import { activityOf } from "../../foundation/avatars/presence";
import { playedFor } from "../../foundation/avatars/timeTexts";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { GamepadIcon } from "../../foundation/icons/calls";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import styles from "./About.module.css";

export interface AboutProps {
  profile: Profile;
  /** As far as the viewer may see it. */
  presence: Presence | null;
  /**
   * Shown as an alert below the rest, which stays in view: a failed load doesn't replace what is
   * already known.
   */
  problem: string | null;
  /** After the name. */
  mark?: ReactNode;
  /** What one can do together, right below the names. */
  buttons?: ReactNode;
  /**
   * Stands between the buttons and the game. Any truthy node gets the wrapper, even a fragment
   * whose children render nothing.
   */
  news?: ReactNode;
}

/** Who somebody is, and what they are up to. */
export function About({ profile, presence, problem, mark, buttons, news }: AboutProps) {
  const { displayName, username, realName, pronouns, bio } = profile;
  const game = activityOf(presence);
  // Somebody offline shows no status text, even if the presence still carries one. Without a
  // presence this is undefined, and the paragraph is dropped just the same.
  const statusText = presence?.status === "offline" ? null : presence?.statusText;
  return (
    <>
      <div className={styles.names}>
        <h2>
          <EmojiText text={displayName} />
        </h2>
        {pronouns && (
          <span className={styles.pronouns}>
            <EmojiText text={pronouns} />
          </span>
        )}
        {mark}
      </div>
      <p className={styles.username}>
        @{username}
        {realName && (
          <>
            {" · their name is "}
            <bdi>
              <EmojiText text={realName} />
            </bdi>
          </>
        )}
      </p>
      {buttons}
      {news && <div className={styles.news}>{news}</div>}
      {game && <GameLine game={game} />}
      {statusText && (
        <p className={styles.status}>
          <EmojiText text={statusText} />
        </p>
      )}
      {bio && (
        <section className={styles.bio}>
          <h3 className={styles.heading}>About me</h3>
          <p>
            <EmojiText text={bio} />
          </p>
        </section>
      )}
      {problem && (
        <p role="alert" className={styles.problem}>
          {problem}
        </p>
      )}
    </>
  );
}

/**
 * A component of its own because a hook can't be called conditionally: the clock is used just
 * while there is a game to show.
 */
function GameLine({ game }: { game: GameActivity }) {
  // Worked out from the clock's `now`, so the duration can move on while the card stays open.
  const duration = useMinuteClock(({ now }) => playedFor(game, now));
  return (
    <p className={styles.game}>
      <GamepadIcon size={18} />
      <span>
        Playing{" "}
        <strong>
          <bdi>
            <EmojiText text={game.name} />
          </bdi>
        </strong>{" "}
        · {duration}
      </span>
    </p>
  );
}
