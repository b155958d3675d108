import { useConnection } from "../foundation/connection";
import styles from "./ConnectionState.module.css";

function wordsFor(connected: boolean | null): string {
  if (connected === null) return "Connecting…";
  return connected ? "Connected" : "Reconnecting to Nimbro…";
}

export function ConnectionState() {
  const connected = useConnection((connection) => connection.connected);
  return (
    <p className={connected ? styles.connected : styles.waiting} role="status">
      {wordsFor(connected)}
    </p>
  );
}
