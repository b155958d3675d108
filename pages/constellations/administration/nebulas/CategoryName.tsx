import { useRef, useState } from "react";
import type { Category } from "../../../../bridge/records/constellations/ConstellationDetail";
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

  function save(): void {
    const next = typed?.trim();
    if (next && next !== name) void run(() => adminApi.renameCategory(constellationId, id, next));
  }

  return (
    <input
      ref={field}
      className={styles.name}
      aria-label="Category name"
      maxLength={CATEGORY_NAME_MAX}
      value={typed ?? name}
      onChange={({ target }) => setTyped(target.value)}
      onBlur={save}
      onKeyDown={({ key, nativeEvent, currentTarget }) => {
        if (key === "Enter" && !nativeEvent.isComposing) currentTarget.blur();
      }}
    />
  );
}
