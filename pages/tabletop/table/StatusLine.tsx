import { useReconnecting } from "../../foundation/connection";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { type CfContextValue, useCf } from "../basics/cf";
import styles from "./StatusLine.module.css";

function newsOf({ message, pings, me, nameOf }: CfContextValue): string {
  const ping = pings.at(-1);
  const isTheirs = ping !== undefined && ping.userId !== me.id;
  return message ?? (isTheirs ? `${nameOf(ping.userId)} pinged a spot` : "");
}

/** It is there before its words: else nobody would be read them. */
export function StatusLine() {
  const news = useCf(newsOf);
  const isCut = useReconnecting(({ showReconnecting }) => showReconnecting);
  return (
    <p role="status" className={styles.line}>
      <EmojiText text={news || (isCut ? "Reconnecting to Nimbro…" : "")} />
    </p>
  );
}
