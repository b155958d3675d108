import { useLayoutEffect } from "react";
import { FOLDER_NAME_MAX, type Folder } from "../../../../bridge/records/constellations/Folder";
import { useLayer } from "../../../foundation/layers/useLayer";
import { editFolder } from "../../basics/lists/folders";
import styles from "./FolderName.module.css";

interface Props {
  folder: Folder;
  onClose: () => void;
}

/** Lies over the folder that it names. Whatever leads out of it saves, but for Escape. */
export function FolderName({ folder: { id, name }, onClose }: Props) {
  const field = useLayer<HTMLInputElement>({ beside: true, onClose });
  useLayoutEffect(() => {
    field.current?.focus();
    field.current?.select();
  }, [field]);

  function save(typed: string): void {
    void editFolder(id, { name: typed.trim().slice(0, FOLDER_NAME_MAX) });
    onClose();
  }

  return (
    <input
      ref={field}
      className={styles.name}
      aria-label="Folder name"
      defaultValue={name}
      maxLength={FOLDER_NAME_MAX}
      onBlur={({ target }) => save(target.value)}
      onKeyDown={(event) => {
        if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
        // It would go on to press the folder, which has the focus next.
        event.preventDefault();
        save(event.currentTarget.value);
      }}
    />
  );
}
