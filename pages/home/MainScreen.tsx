import type { ComponentProps, ComponentType, CSSProperties } from "react";
import { useConstellationsPhase } from "../constellations/basics/ways/phase";
import type { Session } from "../foundation/answers/session";
import { useConnection } from "../foundation/connection";
import { Coverable } from "../foundation/layers/Coverable";
import type { FirstRunProps } from "./basics/FirstRunProps";
import { BesideSearch } from "./content/BesideSearch";
import { MainView } from "./content/MainView";
import { ConfirmDiscard } from "./dialogs/ConfirmDiscard";
import { Dialogs } from "./dialogs/Dialogs";
import { added } from "./features/all";
import styles from "./MainScreen.module.css";
import { Sidebar } from "./sidebar/Sidebar";
import { changeStatus } from "./state/account";
import { refresh } from "./state/friends/refresh";
import { usePlace } from "./state/place";
import { useMainScreen } from "./state/start";

const BARS = added("bars");
const BESIDE_VIEW = added("content");

interface Props extends Session {
  /** What was not sent is being removed, and the server told. */
  signingOut?: boolean;
  FirstRun?: ComponentType<FirstRunProps>;
}

/** What other screens may cover. Under the night of the constellations it slides away, and back. */
function Frame(rest: Omit<ComponentProps<typeof Coverable>, "covered">) {
  const covered = usePlace((place) => place.covered);
  const phase = useConstellationsPhase((flight) => flight.phase);
  const quick = useConstellationsPhase((flight) => flight.quick);
  const turnedAt = useConstellationsPhase((flight) => flight.turnedAt);
  const { x, y } = useConstellationsPhase((flight) => flight.origin);
  return (
    <Coverable
      covered={covered}
      className={styles.frame}
      data-phase={phase}
      data-quick={quick}
      data-turned={turnedAt > 0}
      style={{ transformOrigin: `${x}px ${y}px`, "--turned-at": `${turnedAt}ms` } as CSSProperties}
      {...rest}
    />
  );
}

/** The main window after sign-in. It lives as long as one session does. */
export function MainScreen({ signingOut, FirstRun, ...session }: Props) {
  const { user, onLogout } = session;
  const connected = useConnection((connection) => connection.connected === true);
  useMainScreen(session);
  const draw = ([name, Piece]: (typeof BARS)[number]) => <Piece key={name} me={user} />;

  return (
    <>
      <Frame aria-busy={signingOut} data-connected={connected}>
        <Sidebar me={user} signingOut={signingOut} onLogout={onLogout} />
        <main className={styles.content}>
          <div className={styles.bars}>{!signingOut && BARS.map(draw)}</div>
          <div className={styles.view}>
            {!signingOut && BESIDE_VIEW.map(draw)}
            <BesideSearch>
              <MainView me={user} />
            </BesideSearch>
          </div>
        </main>
      </Frame>
      <Dialogs me={user} />
      {FirstRun && (
        <FirstRun
          me={user}
          onFriendsChanged={refresh}
          onStatusText={(statusText) => void changeStatus({ statusText })}
        />
      )}
      <ConfirmDiscard />
    </>
  );
}
