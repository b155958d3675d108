import type { JournalEntry } from "../../../../../bridge/records/tabletop/Hub";
import { Portrait } from "../../../basics/Portrait";
import { ICONS } from "./icons";
import styles from "./Picture.module.css";

/** People look out of a round one. */
export function Picture({ entry }: { entry: JournalEntry }) {
  const { id, name, kind, pictureFileId } = entry;
  const Icon = kind === "npc" || pictureFileId ? null : ICONS[kind];
  return (
    <span className={styles.picture} data-square={kind !== "npc"}>
      {Icon ? (
        <Icon />
      ) : (
        <Portrait character={{ id, name, portraitFileId: pictureFileId }} size={40} />
      )}
    </span>
  );
}
