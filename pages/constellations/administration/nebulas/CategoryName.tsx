import { useRef, useState } from "react";
import type { Category } from "../../../../bridge/records/constellations/ConstellationDetail";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { useHere } from "../../basics/here";
import { CATEGORY_NAME_MAX } from "../../basics/kinds";
import { adminApi } from "../basics/adminApi";
import { useChanges } from "../basics/changes";
import styles from "./CategoryName.module.css";

/** Leaving it renames the category. */
export function CategoryName({ category: { id, name } }: { category: Category }) {
  const { constellationId } = useHere();
  const { run } = useChanges();
  const field = useRef<HTMLInputElement>(null);
  /** Null for what nobody has touched: that follows the name. */
  const [typed, setTyped] = useState<string | null>(null);
  useAfterChange(name, () => {
    // Whoever types in it goes on with their own words.
    if (document.activeElement !== field.current) setTyped(null);
  });

  async function save(): Promise<void> {
    const next = typed?.trim();
    const isNew = next && next !== name;
    if (isNew && !(await run(() => adminApi.renameCategory(constellationId, id, next)))) return;
    setTyped((now) => (now === typed ? null : now));
  }

  return (
    <span className={styles.place} tabIndex={-1}>
      <input
        ref={field}
        className={styles.name}
        aria-label="Category name"
        maxLength={CATEGORY_NAME_MAX}
        value={typed ?? name}
        onChange={({ target }) => setTyped(target.value)}
        onBlur={save}
        onKeyDown={({ key, nativeEvent, currentTarget }) => {
          // Tab goes on from here.
          if (key === "Enter" && !nativeEvent.isComposing) passFocusUp(currentTarget);
        }}
      />
    </span>
  );
}
