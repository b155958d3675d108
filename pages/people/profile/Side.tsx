/*
 * Lays out one person's photo, the state of their presence, the entry for their games, whatever
 * links the caller adds, the date they joined and a foot. It keeps no state of its own: the
 * profile and the presence come in from outside, and a part whose data is missing is left out. The
 * status text prefers the mobile label and falls back to the label of the plain status.
 */
import type { ComponentProps, ReactNode } from "react";
import type { Presence } from "../../../bridge/records/Presence";
import type { Profile } from "../../../bridge/records/Profile";
import { Avatar } from "../../foundation/avatars/Avatar";
import { mobileLabel, onMobile, STATUS_LABEL } from "../../foundation/avatars/presence";
import { shortDate } from "../../foundation/avatars/timeTexts";
import { GamepadIcon } from "../../foundation/icons/calls";
import { useTimeZone } from "../../foundation/time/minuteClock";
import styles from "./Side.module.css";

export interface SideProps {
  profile: Profile;
  /** As far as the viewer may see it. */
  presence: Presence | null;
  /**
   * Spread after type and class, so a className in here would replace the entry's own look.
   */
  gamesButton: ComponentProps<"button">;
  /** After the games. */
  links?: ReactNode;
  /** What parts people, far from what they do together. */
  foot?: ReactNode;
}

/** The column with the photo. */
export function Side({ profile, presence, gamesButton, links, foot }: SideProps) {
  // Only an explicit false in gamesShown hides the games; undefined still shows them.
  const { id, displayName, avatarVersion, joinedAt, gamesShown } = profile;
  // Called for its effect on rendering alone: the result is dropped, and shortDate below is handed
  // no zone.
  useTimeZone();
  return (
    <div className={styles.side}>
      <Avatar
        id={id}
        name={displayName}
        avatarVersion={avatarVersion}
        size={156}
        status={presence?.status}
        mobile={onMobile(presence)}
        className={styles.photo}
      />
      <div className={styles.below}>
        {presence && (
          <p className={styles.status}>{mobileLabel(presence) ?? STATUS_LABEL[presence.status]}</p>
        )}
        <div className={styles.entries}>
          {gamesShown !== false && (
            <button type="button" className={styles.entry} {...gamesButton}>
              <GamepadIcon size={18} />
              My games
            </button>
          )}
          {links}
        </div>
        {joinedAt && <p className={styles.joined}>Joined Nimbro {shortDate(joinedAt)}</p>}
        {foot && <div className={styles.foot}>{foot}</div>}
      </div>
    </div>
  );
}
