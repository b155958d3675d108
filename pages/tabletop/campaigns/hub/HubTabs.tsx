import { useId, useState } from "react";
import { TabBar } from "../../../foundation/controls/TabBar";
import { HomebrewLibrary } from "../homebrew/HomebrewLibrary";
import styles from "./HubTabs.module.css";
import { JournalTab } from "./journal/JournalTab";
import { LootTab } from "./loot/LootTab";
import { Overview } from "./overview/Overview";
import { QuestsTab } from "./quests/QuestsTab";
import { SessionsTab } from "./sessions/SessionsTab";
import { type HubTab, TABS } from "./tabs";

const PANELS: Record<Exclude<HubTab, "overview">, () => React.ReactNode> = {
  sessions: SessionsTab,
  quests: QuestsTab,
  loot: LootTab,
  journal: JournalTab,
  homebrew: HomebrewLibrary,
};

interface Props {
  /** When the hub was opened. */
  openedAt: number;
  /** Asks first where words would be lost. */
  onLeave: (go: () => void) => void;
}

/** Each tab begins anew when it is opened. */
export function HubTabs({ openedAt, onLeave }: Props) {
  const [openId, setOpenId] = useState<HubTab>("overview");
  const panelId = useId();
  const tab = TABS.find(({ id }) => id === openId) ?? TABS[0];
  const open = (id: HubTab) => id !== openId && onLeave(() => setOpenId(id));
  const Panel = tab.id === "overview" ? null : PANELS[tab.id];
  return (
    <>
      <div className={styles.bar}>
        <TabBar
          label="Campaign"
          tabs={TABS}
          open={tab}
          panelId={panelId}
          onOpen={({ id }) => open(id)}
        />
      </div>
      <div
        key={tab.id}
        id={panelId}
        role="tabpanel"
        aria-label={tab.label}
        tabIndex={-1}
        className={styles.panel}
      >
        {Panel ? <Panel /> : <Overview openedAt={openedAt} onOpen={open} />}
      </div>
    </>
  );
}
