import { useId } from "react";
import { TabBar } from "../../../foundation/controls/TabBar";
import { type TableTab, useCf } from "../../basics/cf";
import { AddPanel } from "../../table/adding/AddPanel";
import { DiceTray } from "../../table/dice/DiceTray";
import { RollsPanel } from "../../table/dice/RollsPanel";
import styles from "./SidePanel.module.css";

interface Tab {
  id: TableTab;
  label: string;
  Panel: () => React.ReactNode;
}

const ROLLS: Tab = { id: "rolls", label: "Rolls", Panel: RollsPanel };
const FOR_PLAYERS = [ROLLS];
const FOR_GM: Tab[] = [ROLLS, { id: "add", label: "Add", Panel: AddPanel }];

/** The tabs beside the map, and the dice below whichever is open. */
export function SidePanel() {
  const tabs = useCf(({ isGm }) => isGm) ? FOR_GM : FOR_PLAYERS;
  const openId = useCf(({ tab }) => tab);
  const openTab = useCf((table) => table.openTab);
  const panelId = useId();
  const open = tabs.find(({ id }) => id === openId) ?? ROLLS;
  return (
    <aside aria-label="Table panels" className={styles.side}>
      <TabBar
        label="Panels"
        tabs={tabs}
        open={open}
        panelId={panelId}
        onOpen={({ id }) => openTab(id)}
      />
      <div
        key={open.id}
        id={panelId}
        role="tabpanel"
        aria-label={open.label}
        className={styles.panel}
      >
        <open.Panel />
      </div>
      <div className={styles.dice}>
        <DiceTray />
      </div>
    </aside>
  );
}
