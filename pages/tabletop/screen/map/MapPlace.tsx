import { type CfContextValue, useCf } from "../../basics/cf";
import { ApprovalBox } from "../../table/attacks/ApprovalBox";
import { DyingCard } from "../../table/attacks/DyingCard";
import { PauseCover } from "../../table/banners/PauseCover";
import { TableBanners } from "../../table/banners/TableBanners";
import { RollCardOverlay } from "../../table/dice/RollCardOverlay";
import { InitiativePrompt } from "../../table/fight/InitiativePrompt";
import { InitiativeWaiting } from "../../table/fight/InitiativeWaiting";
import { MovementBar } from "../../table/movement/MovementBar";
import { StatusLine } from "../../table/StatusLine";
import { WhisperBanner } from "../../table/sound/WhisperBanner";
import { GroupBar } from "../../table/tokens/GroupBar";
import { FogBar } from "../bars/FogBar";
import { TopBar } from "../bars/TopBar";
import { ArmedBanner } from "./ArmedBanner";
import styles from "./MapPlace.module.css";
import { NoScene } from "./NoScene";
import { OpenCard } from "./OpenCard";
import { TableMap } from "./TableMap";

/** The map, and what lies over it. */
export function MapPlace() {
  const scene = useCf(({ t }) => t.scene);
  const isPaused = useCf(({ t, isGm }) => !isGm && t.campaign.live.paused !== null);
  return (
    // Whoever comes to the table begins here: the first control is one that leads away from it.
    <main tabIndex={-1} data-autofocus data-tour="map" className={styles.place}>
      <div className={styles.bars} inert={isPaused}>
        <TopBar />
        <FogBar />
        <ArmedBanner />
        <WaitingForRolls />
      </div>
      <div className={styles.map} inert={isPaused}>
        {scene ? <TableMap scene={scene} /> : <NoScene />}
      </div>
      <PauseCover />
      <div className={styles.over}>
        <LastRoll />
        <div className={styles.waiting}>{!isPaused && <Waiting />}</div>
        <OpenCard />
        <div className={styles.foot}>
          <TableBanners />
          <WhisperBanner />
          <TableStatus />
          <GroupBar />
          <MovementBar />
        </div>
      </div>
    </main>
  );
}

/** Whoever looks at the table as a player has none of the game master's signs over it. */
const runsTable = ({ isGm, asPlayer }: CfContextValue) => isGm && !asPlayer;

const WaitingForRolls = () => useCf(runsTable) && <InitiativeWaiting />;

/** A window over the table has these two itself. */
const isInSight = ({ windows }: CfContextValue) => windows === 0;

const LastRoll = () => useCf(isInSight) && <RollCardOverlay />;

const TableStatus = () => useCf(isInSight) && <StatusLine />;

/** What waits for somebody to decide or to roll. */
function Waiting() {
  const isGm = useCf((table) => table.isGm);
  const runs = useCf(runsTable);
  if (isGm) return runs && <ApprovalBox />;
  return (
    <>
      <DyingCard />
      <InitiativePrompt />
    </>
  );
}
