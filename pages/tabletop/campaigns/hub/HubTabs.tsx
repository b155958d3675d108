import { useId } from "react";
import { TabBar } from "../../../foundation/controls/TabBar";
import { useStepFocus } from "../../../foundation/layers/useStepFocus";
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
  openId: HubTab;
  onOpen: (id: HubTab) => void;
}

/** Each tab begins anew when it is opened. */
export function HubTabs({ openedAt, openId, onOpen }: Props) {
  const panelId = useId();
  /** The overview's links go with it. */
  const panel = useStepFocus(openId);
  const tab = TABS.find(({ id }) => id === openId) ?? TABS[0];
  const open = (id: HubTab) => id !== openId && onOpen(id);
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
        ref={panel}
        id={panelId}
        role="tabpanel"
        aria-label={tab.label}
        data-autofocus
        tabIndex={-1}
        className={styles.panel}
      >
        {Panel ? <Panel /> : <Overview openedAt={openedAt} onOpen={open} />}
      </div>
    </>
  );
}
