import type { JournalEntry } from "../../../../../bridge/records/tabletop/Hub";
import { IconFrame } from "../../../../foundation/icons/IconFrame";
import { Portrait } from "../../../basics/Portrait";
import { OUTLINES } from "./outlines";
import styles from "./Picture.module.css";

/** People look out of a round one. */
export function Picture({ entry }: { entry: JournalEntry }) {
  const { id, name, kind, pictureFileId } = entry;
  const isFace = kind === "npc";
  return (
    <span className={styles.picture} data-square={!isFace}>
      {isFace || pictureFileId ? (
        <Portrait character={{ id, name, portraitFileId: pictureFileId }} size={40} />
      ) : (
        <IconFrame size={20} strokeWidth={1.8}>
          {OUTLINES[kind]}
        </IconFrame>
      )}
    </span>
  );
}
