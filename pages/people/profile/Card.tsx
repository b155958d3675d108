import { type ReactNode, useState } from "react";
import type { Presence } from "../../../bridge/records/Presence";
import type { PreviewChoice, Profile } from "../../../bridge/records/Profile";
import { IconButton } from "../../foundation/controls/IconButton";
import { Dialog } from "../../foundation/dialogs/Dialog";
import { CloseIcon } from "../../foundation/icons/editing";
import { useLinger } from "../../foundation/motion/useLinger";
import { MyGamesPanel } from "../games/MyGamesPanel";
import { About } from "./About";
import styles from "./Card.module.css";
import { Hero } from "./Hero";
import type { ProfileActions } from "./ProfileActions";
import { Side } from "./Side";
import { Tabs } from "./Tabs";
import { tabsOf } from "./tabsOf";

export interface CardProps
  extends Partial<Pick<ProfileActions, "onViewPerson" | "onOpenConstellation">> {
  profile: Profile;
  /** As far as the viewer may see it. */
  presence: Presence | null;
  /** Of a preview of one's own profile. */
  audience?: PreviewChoice;
  problem: string | null;
  onClose: () => void;

  /** Above everything else. */
  bar?: ReactNode;
  /** Between the photo and the person's games. */
  side?: ReactNode;
  /** After the games. */
  links?: ReactNode;
  /** After the name. */
  mark?: ReactNode;
  /** Below the names. */
  news?: ReactNode;
  /** What one can do together. */
  buttons?: ReactNode;
}

/** What every profile card has. The person's games open beside it. */
export function Card({ bar, onClose, ...props }: CardProps) {
  const { profile, audience } = props;
  const { id, displayName } = profile;
  const [gamesOpen, setGamesOpen] = useState(false);
  const games = useLinger(gamesOpen);
  const tabs = tabsOf({ ...props, onAllGames: () => setGamesOpen(true) });

  return (
    <Dialog
      aria-label={`${displayName} profile`}
      width={1280}
      className={styles.frame}
      onClose={onClose}
    >
      <div className={styles.card} data-wide={tabs.length > 0}>
        {bar}
        <div className={styles.head}>
          <Hero id={id} header={profile.header} />
          <div className={styles.close}>
            <IconButton label="Close profile" onClick={onClose}>
              <CloseIcon />
            </IconButton>
          </div>
        </div>
        <div className={styles.columns}>
          <Side
            {...props}
            gamesButton={{
              "aria-expanded": gamesOpen,
              onClick: () => setGamesOpen(!gamesOpen),
            }}
          />
          {/* It takes the focus: the arrow keys scroll, and no button is lit that nobody chose. */}
          <div className={styles.main} tabIndex={-1} data-autofocus>
            <About {...props} />
            {tabs.length > 0 && <Tabs tabs={tabs} steadyFor={`${id} ${audience}`} />}
          </div>
        </div>
      </div>
      {games.shown && (
        <MyGamesPanel
          userId={id}
          name={displayName}
          isMe={audience !== undefined}
          leaving={games.leaving}
          onClose={() => setGamesOpen(false)}
        />
      )}
    </Dialog>
  );
}
