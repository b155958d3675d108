import { type KeyboardEvent, type ReactNode, useId, useState } from "react";
import { ARROW_STEPS } from "../../../foundation/arrowSteps";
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
  const ids = useId();
  const [picked, setPicked] = useState<string>();
  const open = tabs.find(({ id }) => id === picked) ?? tabs[0];
  if (!open) return null;

  function onKeyDown(event: KeyboardEvent<HTMLDivElement>): void {
    const step = ARROW_STEPS.get(event.key);
    if (!step || !open) return;
    event.preventDefault();
    const place = (tabs.indexOf(open) + step + tabs.length) % tabs.length;
    setPicked(tabs[place]?.id);
    event.currentTarget.querySelectorAll("button")[place]?.focus();
  }

  return (
    <div className={styles.tabs}>
      <div role="tablist" aria-label="Profile" className={styles.list} onKeyDown={onKeyDown}>
        {tabs.map(({ id, label }) => (
          <button
            key={id}
            type="button"
            role="tab"
            id={`${ids}${id}`}
            aria-selected={id === open.id}
            aria-controls={`${ids}panel`}
            tabIndex={id === open.id ? 0 : -1}
            onClick={() => setPicked(id)}
          >
            {label}
          </button>
        ))}
      </div>
      <div id={`${ids}panel`} role="tabpanel" aria-labelledby={ids + open.id}>
        <SteadyPanel key={steadyFor}>
          <div key={open.id} className={styles.panel}>
            {open.panel}
          </div>
        </SteadyPanel>
      </div>
    </div>
  );
}
