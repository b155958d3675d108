import { useLayoutEffect, useRef } from "react";
import type { Contents } from "../features/feature";
import styles from "./MainTabs.module.css";
import { useShownPage } from "./useShownPage";

/** With no tab picked the pill fades where it is. */
function placePill(pill: HTMLElement): void {
  const picked = pill.parentElement?.querySelector<HTMLElement>("[aria-current]");
  pill.style.opacity = picked ? "1" : "0";
  if (!picked) return;
  pill.style.translate = `${picked.offsetLeft}px`;
  pill.style.width = `${picked.offsetWidth}px`;
}

/** Lies behind the picked one of the tabs beside it. */
function Pill() {
  const ref = useRef<HTMLSpanElement>(null);
  useLayoutEffect(() => {
    const pill = ref.current;
    if (!pill?.parentElement) return;
    // It also reports once at its start: before the paint, and without forcing a layout.
    const sizes = new ResizeObserver(() => placePill(pill));
    // A tab that comes later makes the others narrower.
    for (const tab of pill.parentElement.children) if (tab !== pill) sizes.observe(tab);
    return () => sizes.disconnect();
  });
  return <span ref={ref} className={styles.pill} />;
}

export function MainTabs({ tabs }: { tabs: [name: string, tab: Contents["tabs"]][] }) {
  // The pill moves whenever another tab may be picked, or none.
  useShownPage();
  return (
    <nav aria-label="Main" className={styles.tabs}>
      <Pill />
      {tabs.map(([name, FeatureTab]) => (
        <FeatureTab key={name} />
      ))}
    </nav>
  );
}
