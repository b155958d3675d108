import { useShallow } from "zustand/react/shallow";
import { useCf } from "../../../basics/cf";
import { DeleteCampaign } from "../DeleteCampaign";
import { useHub } from "../hubCopy";
import { LootSummary } from "../loot/LootSummary";
import { RecapPanel } from "../recap/RecapPanel";
import type { HubTab } from "../tabs";
import { storySoFar } from "./evenings";
import { JournalPanel } from "./JournalPanel";
import { NextSession } from "./NextSession";
import styles from "./Overview.module.css";
import { PartyProgress } from "./PartyProgress";
import { QuestsPanel } from "./QuestsPanel";

interface Props {
  /** When the hub was opened. */
  openedAt: number;
  onOpen: (tab: HubTab) => void;
}

/** Everything at once. Its links lead to the other tabs. */
export function Overview({ openedAt, onOpen }: Props) {
  const canDelete = useCf(({ t }) => t.campaign.canDelete);
  return (
    <div className={styles.overview}>
      <div className={styles.columns}>
        {/* Has the keyboard when the button for a level goes. */}
        <div tabIndex={-1} className={styles.column}>
          <NextSession openedAt={openedAt} />
          <PartyProgress openedAt={openedAt} />
        </div>
        <div className={styles.column}>
          <Story openedAt={openedAt} onOpen={onOpen} />
        </div>
        <div className={styles.column}>
          <QuestsPanel onAll={() => onOpen("quests")} />
          <Loot onOpen={onOpen} />
          <JournalPanel onAll={() => onOpen("journal")} />
        </div>
      </div>
      {canDelete && <DeleteCampaign />}
    </div>
  );
}

function Story({ openedAt, onOpen }: Props) {
  const [last = null, ...earlier] = useHub(
    useShallow(({ sessions }) => storySoFar(sessions, openedAt)),
  );
  return <RecapPanel last={last} earlier={earlier} onAll={() => onOpen("sessions")} />;
}

function Loot({ onOpen }: Pick<Props, "onOpen">) {
  const loot = useHub((hub) => hub.loot);
  return <LootSummary loot={loot} onOpen={() => onOpen("loot")} />;
}
