/*
 * Draws one button per section and reports the id of the pressed one; which tab is current is
 * decided by the caller. A section with an outline under its id gets that icon, and one without
 * shows letters from its label instead.
 */
import { IconFrame } from "../../icons/IconFrame";
import type { EmojiSection } from "../data";
import styles from "./Tabs.module.css";

type Tab = Pick<EmojiSection, "id" | "label">;

/**
 * A circle of radius 9 around the point 12, 12. It is closed, and what follows it starts with an
 * absolute move, so paths can be joined to it directly.
 */
const RING = "M21 12a9 9 0 1 1-18 0 9 9 0 0 1 18 0Z";

/** Outlines on the 24-unit grid, by section. */
const OUTLINES: Record<string, string> = {
  recent: `${RING}M12 7v5l3.2 2`,
  smileys: `${RING}M8.2 14.2a4.5 4.5 0 0 0 7.6 0M9.2 9.2v.8M14.8 9.2v.8`,
  people: "M16 7.5a4 4 0 1 1-8 0 4 4 0 0 1 8 0ZM4.5 20.5c.5-3.6 3.4-5.6 7.5-5.6s7 2 7.5 5.6",
  nature: "M6.5 17.5C2.5 11 7.5 4 20 4c0 12.5-7 17.5-13.5 13.5ZM3.5 20.5 13.5 10.5",
  food: "M4 10h13v5.5a5 5 0 0 1-5 5H9a5 5 0 0 1-5-5ZM17 11.5h1a2.75 2.75 0 0 1 0 5.5h-1.3M8.3 3.5c-1 1.2 1 2 0 3.2M12.7 3.5c-1 1.2 1 2 0 3.2",
  travel:
    "m5 11 1.6-4.6A2 2 0 0 1 8.5 5h7a2 2 0 0 1 1.9 1.4L19 11M5 11h14a2 2 0 0 1 2 2v4.5H3V13a2 2 0 0 1 2-2ZM6 17.5V20M18 17.5V20M6.7 14.2h.6M16.7 14.2h.6",
  activities: `${RING}M12 3v18M3 12h18M5.7 5.7c3.5 3.5 3.5 9.1 0 12.6M18.3 5.7c-3.5 3.5-3.5 9.1 0 12.6`,
  objects: "M9 17c0-3.2-3.3-3.8-3.3-7.7a6.3 6.3 0 0 1 12.6 0c0 3.9-3.3 4.5-3.3 7.7ZM10 20.7h4",
  symbols: "M12 20S3 14.8 3 9a4.7 4.7 0 0 1 9-1.9A4.7 4.7 0 0 1 21 9c0 5.8-9 11-9 11Z",
  flags: "M5 21V4.5c5-3 9 3 14 0v10c-5 3-9-3-14 0",
};

/** A constellation has no icon: its tab shows how its name begins. */
function TabIcon({ id, label }: Tab) {
  // Ids of custom sections start with "cx:", so they find no outline here. Their label is spread
  // by code points, which keeps a surrogate pair whole: "night walkers" gives "NI".
  const outline = OUTLINES[id];
  return outline ? (
    <IconFrame size={18} strokeWidth={1.9}>
      <path d={outline} />
    </IconFrame>
  ) : (
    <span className={styles.tile} data-letters={[...label].slice(0, 2).join("").toUpperCase()} />
  );
}

interface Props {
  tabs: Tab[];
  /**
   * Left out, it matches no id, and no tab is marked.
   */
  current?: string;
  onPress(id: string): void;
}

export function Tabs({ tabs, current, onPress }: Props) {
  return (
    <nav className={styles.tabs} aria-label="Emoji categories">
      {tabs.map(({ id, label }) => (
        <button
          key={id}
          type="button"
          className={styles.tab}
          aria-label={label}
          aria-current={id === current}
          title={label}
          onClick={() => onPress(id)}
        >
          <TabIcon id={id} label={label} />
        </button>
      ))}
    </nav>
  );
}
