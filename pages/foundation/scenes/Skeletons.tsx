// Placeholders for what is loading. A load that is fast shows none.
import { type ReactNode, useEffect, useState } from "react";
import styles from "./Skeletons.module.css";

const SHOW_AFTER_MS = 150;

// Widths are in percent of the text column.
const NAME_WIDTHS = [62, 48, 70, 55, 40, 66, 52];
const LINE_WIDTHS = [84, 72, 90, 64, 78, 58, 80];

interface RowWidths {
  /** 0 in a row that follows on from the one above. */
  name: number;
  lines: number[];
}

const MESSAGE_ROWS: RowWidths[] = [
  { name: 22, lines: [58] },
  { name: 0, lines: [40] },
  { name: 18, lines: [72, 46] },
  { name: 26, lines: [34] },
  { name: 0, lines: [52] },
  { name: 20, lines: [64] },
  { name: 24, lines: [44, 28] },
];

export function useShowAfterDelay(): boolean {
  const [shown, setShown] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setShown(true), SHOW_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);
  return shown;
}

function Row({ name, lines }: RowWidths) {
  return (
    <div className={name > 0 ? styles.row : styles.followOn}>
      {name > 0 && <span className={styles.face} />}
      <div className={styles.column}>
        {name > 0 && <span className={styles.name} style={{ width: `${name}%` }} />}
        {lines.map((width) => (
          <span key={width} className={styles.line} style={{ width: `${width}%` }} />
        ))}
      </div>
    </div>
  );
}

function Skeleton(props: { label: string; look: "list" | "messages"; children: ReactNode }) {
  if (!useShowAfterDelay()) return null;
  return (
    <div role="status" aria-label={props.label} className={styles[props.look]}>
      {props.children}
    </div>
  );
}

const inTurn = (widths: number[], row: number) => widths[row % widths.length] ?? 0;

/** For a list of people or chats. */
export function ListSkeleton({ rows = 6, label }: { rows?: number; label: string }) {
  return (
    <Skeleton label={label} look="list">
      {[...Array(rows).keys()].map((row) => (
        <Row key={row} name={inTurn(NAME_WIDTHS, row)} lines={[inTurn(LINE_WIDTHS, row)]} />
      ))}
    </Skeleton>
  );
}

/** For the first page of a chat. */
export function MessagesSkeleton() {
  return (
    <Skeleton label="Loading messages" look="messages">
      {MESSAGE_ROWS.map((row) => (
        <Row key={row.lines.join()} {...row} />
      ))}
    </Skeleton>
  );
}
