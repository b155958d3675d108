import { useReconnecting } from "../../foundation/connection";
import styles from "./ReconnectingBanner.module.css";

export function ReconnectingBanner() {
  const shown = useReconnecting((state) => state.showReconnecting);
  if (!shown) return null;
  return (
    <p role="status" className={`${styles.banner} drag-area`}>
      Reconnecting to Nimbro…
    </p>
  );
}
