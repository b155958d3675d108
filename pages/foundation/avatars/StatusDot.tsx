import { type CSSProperties, useEffect, useState } from "react";
import type { PresenceStatus } from "../../../bridge/records/Presence";
import { mobileLabel, STATUS_LABEL } from "./presence";
import styles from "./StatusDot.module.css";

const PULSE_MS = 450;

interface Props {
  status: PresenceStatus;
  /** The colour behind the dot, out of which it seems cut. */
  ring?: string;
  size?: number;
  mobile?: boolean;
}

/** True for a moment after each change, and not at first. */
function useJustChanged(identity: string): boolean {
  const [drawn, setDrawn] = useState({ identity, changed: false });
  if (drawn.identity !== identity) setDrawn({ identity, changed: true });
  useEffect(() => {
    if (!drawn.changed) return;
    const timer = setTimeout(() => setDrawn({ ...drawn, changed: false }), PULSE_MS);
    return () => clearTimeout(timer);
  }, [drawn]);
  return drawn.changed;
}

/** On the lower right edge of what holds it. Each status has a shape of its own, not only a colour. */
export function StatusDot({ status, ring = "var(--surface)", size = 12, mobile = false }: Props) {
  const identity = mobile ? `${status}-m` : status;
  const changed = useJustChanged(identity);
  const onPhone = mobileLabel({ status, mobile });
  const label = onPhone ?? STATUS_LABEL[status];
  const box = onPhone
    ? { width: Math.round(size * 0.78), height: Math.round(size * 1.18) }
    : { width: size, height: size };

  return (
    <span
      key={identity}
      role="img"
      aria-label={label}
      title={label}
      className={onPhone ? styles.phone : styles.dot}
      data-status={status}
      data-changed={changed || undefined}
      style={{ ...box, "--ring": ring } as CSSProperties}
    />
  );
}
