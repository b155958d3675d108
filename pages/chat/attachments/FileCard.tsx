import { useState } from "react";
import { useBusy } from "../../foundation/answers/useBusy";
import { nimbro } from "../../foundation/bridge";
import { LinkButton } from "../../foundation/controls/Button";
import { IconButton } from "../../foundation/controls/IconButton";
import { DownloadIcon, FileIcon } from "../../foundation/icons/editing";
import { isWeb } from "../../foundation/platform";
import { fileTypeLabel, formatSize } from "../basics/attachments";
import styles from "./FileCard.module.css";
import { type SavableProps, save } from "./save";

export function FileCard(props: SavableProps) {
  const { name, size } = props.attachment;
  const [savedAt, setSavedAt] = useState<string | null>(null);
  const [saving, run] = useBusy();

  async function download() {
    const path = await save(props);
    if (path !== null) setSavedAt(path);
  }

  return (
    <div className={styles.card}>
      <span className={styles.icon}>
        <FileIcon size={20} />
      </span>
      <div className={styles.words}>
        <p className={styles.name} title={name}>
          {name}
        </p>
        <p className={styles.line}>
          {savedAt === null ? (
            `${fileTypeLabel(name)} · ${formatSize(size)}`
          ) : (
            <Saved at={savedAt} />
          )}
        </p>
      </div>
      <IconButton
        label={`Download ${name}`}
        title="Download"
        disabled={saving}
        onClick={() => run(download)}
      >
        <DownloadIcon />
      </IconButton>
    </div>
  );
}

function Saved({ at }: { at: string }) {
  // A browser keeps its own downloads.
  if (isWeb) return "Downloaded";
  return (
    <>
      Saved · <LinkButton onClick={() => nimbro.files.showInFolder(at)}>Show in folder</LinkButton>
    </>
  );
}
