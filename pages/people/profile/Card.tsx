/*
 * The frame shared by one's own preview and other people's cards: a dialog with an optional bar,
 * the header picture, a main column and a side column. Most props pass through untouched to
 * `About`, `Side` and `tabsOf`, each of which takes what it needs. The one piece of state is
 * whether the games panel is open; the side button toggles it, the tabs can open it, and the panel
 * can close it.
 */
import { type ReactNode, useState } from "react";
import type { PreviewChoice } from "../../../bridge/records/Profile";
import { IconButton } from "../../foundation/controls/IconButton";
import { Dialog } from "../../foundation/dialogs/Dialog";
import { CloseIcon } from "../../foundation/icons/editing";
import { useLinger } from "../../foundation/motion/useLinger";
import { ListSkeleton } from "../../foundation/scenes/Skeletons";
import { MyGamesPanel } from "../games/MyGamesPanel";
import { About, type AboutProps } from "./About";
import styles from "./Card.module.css";
import { Hero } from "./Hero";
import type { ProfileActions } from "./ProfileActions";
import { Side, type SideProps } from "./Side";
import { Tabs } from "./tabs/Tabs";
import { tabsOf } from "./tabs/tabsOf";

/**
 * Built from the props of the parts it fills, so a prop added to `About` or `Side` becomes one of
 * the card's as well. `gamesButton` is left out because the card makes it itself.
 */
interface Props
  extends AboutProps,
    Omit<SideProps, "gamesButton">,
    Pick<Partial<ProfileActions>, "onViewPerson" | "onOpenConstellation"> {
  /** Of a preview of one's own profile. */
  audience?: PreviewChoice;
  /** The profile has yet to come. */
  awaited: boolean;
  /** Above everything else. */
  bar?: ReactNode;
  onClose: () => void;
}

/** What every profile card has. The person's games open beside it. */
export function Card({ bar, awaited, onClose, ...props }: Props) {
  // `props` lacks `bar`, `awaited` and `onClose`, which are used here and aren't spread into the
  // parts below.
  const { profile, audience } = props;
  const { id, displayName } = profile;
  const [gamesOpen, setGamesOpen] = useState(false);
  // Tells being shown from being open: the panel is rendered by `shown` and told by `leaving` when
  // it is on its way out.
  const games = useLinger(gamesOpen);
  // An audience is given for one's own profile alone, so this also serves as `isMe` for the games
  // panel. It makes the card wide even with no tabs, as does waiting for the profile.
  const isPreview = audience !== undefined;
  // May come back empty, in which case no tab bar is drawn. "All games" only ever opens the panel,
  // unlike the side button.
  const tabs = tabsOf({ ...props, onAllGames: () => setGamesOpen(true) });

  return (
    <Dialog
      aria-label={`${displayName} profile`}
      width={1280}
      className={styles.frame}
      data-preview={isPreview}
      onClose={onClose}
    >
      <div className={styles.card} data-wide={isPreview || awaited || tabs.length > 0}>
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
          {/* It takes the focus: the arrow keys scroll, and no button is lit that nobody chose. */}
          <div className={styles.main} tabIndex={-1} data-autofocus>
            <About {...props} />
            {tabs.length > 0 && <Tabs tabs={tabs} steadyFor={`${id} ${audience}`} />}
            {awaited && (
              <div className={styles.awaited}>
                <ListSkeleton rows={3} label="Loading profile" />
              </div>
            )}
          </div>
          <Side
            {...props}
            gamesButton={{
              "aria-expanded": gamesOpen,
              onClick: () => setGamesOpen(!gamesOpen),
            }}
          />
        </div>
      </div>
      {games.shown && (
        <MyGamesPanel
          userId={id}
          name={displayName}
          isMe={isPreview}
          leaving={games.leaving}
          onClose={() => setGamesOpen(false)}
        />
      )}
    </Dialog>
  );
}
