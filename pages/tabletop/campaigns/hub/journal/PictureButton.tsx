import { useFocusBack } from "../../../../foundation/useFocusBack";
import { fileUrl } from "../../../basics/client";
import type { JournalDesk, Work } from "./desk";
import styles from "./PictureButton.module.css";

interface Props {
  desk: JournalDesk;
  id: string;
  fileId: string | null;
  work: Work | undefined;
}

/** The picture of an entry, which a press replaces. */
export function PictureButton({ desk, id, fileId, work }: Props) {
  const isBusy = work === "picture";
  const ref = useFocusBack(isBusy);
  return (
    <button
      ref={ref}
      type="button"
      className={styles.picture}
      aria-label={fileId ? "Change picture" : undefined}
      disabled={work !== undefined}
      aria-busy={isBusy}
      onClick={() => void desk.addPicture(id)}
    >
      {fileId ? <img src={fileUrl(fileId)} alt="" /> : "Add a picture"}
    </button>
  );
}
