import type { KeyboardEvent, ReactNode } from "react";
import { ARROW_STEPS } from "../arrowSteps";
import styles from "./TabBar.module.css";

interface Props<Tab> {
  label: string;
  tabs: readonly Tab[];
  open: Tab;
  /** Of the element that shows the open tab's content. */
  panelId: string;
  onOpen: (tab: Tab) => void;
}

interface AnyTab {
  id: string;
  label: ReactNode;
  /** By which a tour finds it. */
  mark?: string;
}

/** One stop for the Tab key; the arrows lead on and open at once. */
export function TabBar<Tab extends AnyTab>(props: Props<Tab>) {
  const { label, tabs, open, panelId, onOpen } = props;

  function onKeyDown(event: KeyboardEvent): void {
    const step = ARROW_STEPS.get(event.key);
    if (!step) return;
    event.preventDefault();
    const place = (tabs.indexOf(open) + step) % tabs.length;
    onOpen(tabs.at(place) ?? open);
    [...event.currentTarget.querySelectorAll("button")].at(place)?.focus();
  }

  return (
    <div role="tablist" aria-label={label} className={styles.bar} onKeyDown={onKeyDown}>
      {tabs.map((tab) => (
        <button
          key={tab.id}
          type="button"
          role="tab"
          aria-selected={tab === open}
          aria-controls={panelId}
          tabIndex={tab === open ? 0 : -1}
          data-tour={tab.mark}
          onClick={() => onOpen(tab)}
        >
          {tab.label}
        </button>
      ))}
    </div>
  );
}
