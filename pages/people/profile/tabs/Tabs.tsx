import { type ReactNode, useId, useState } from "react";
import { TabBar } from "../../../foundation/controls/TabBar";
import { SteadyPanel } from "./SteadyPanel";
import styles from "./Tabs.module.css";

export interface Tab {
  id: string;
  label: string;
  panel: ReactNode;
}

interface Props {
  /** At least one. */
  tabs: readonly Tab[];
  /** Whose panels keep one height. */
  steadyFor: string;
}

/** The picked tab stays open for as long as it is there. */
export function Tabs({ tabs, steadyFor }: Props) {
  const panelId = useId();
  const [picked, setPicked] = useState<string>();
  const open = tabs.find(({ id }) => id === picked) ?? tabs[0];
  if (!open) return null;

  return (
    <div className={styles.tabs}>
      <TabBar
        label="Profile"
        tabs={tabs}
        open={open}
        panelId={panelId}
        onOpen={({ id }) => setPicked(id)}
      />
      <div id={panelId} role="tabpanel" aria-label={open.label}>
        <SteadyPanel key={steadyFor}>
          <div key={open.id} className={styles.panel}>
            {open.panel}
          </div>
        </SteadyPanel>
      </div>
    </div>
  );
}
