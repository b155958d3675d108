/*
 * Lets a category be renamed right where its name stands. useNameField supplies what the input
 * needs; this component tells it which name is meant, how to see that the category still exists
 * and how to send the new name.
 */
import type { Category } from "../../../../bridge/records/constellations/ConstellationDetail";
import { CATEGORY_NAME_MAX } from "../../basics/choices";
import { useHere } from "../../basics/here";
import { adminApi } from "../basics/adminApi";
import { useNameField } from "../basics/useNameField";
import styles from "./CategoryName.module.css";

interface Props {
  category: Category;
  /** Its name can be changed in two places of the page. */
  place: "over its nebulas" | "among categories";
}

export function CategoryName({ category: { id, name }, place }: Props) {
  const { constellationId } = useHere();
  // The place is part of the key, so the two inputs for one category are told apart. write is
  // taken out because it wants the text, while the input's onChange gives an event.
  const { write, ...field } = useNameField({
    about: `category ${id} ${place}`,
    name,
    isThere: ({ categories }) => categories.some((category) => category.id === id),
    rename: (name) => adminApi.renameCategory(constellationId, id, name),
  });
  return (
    <span className={styles.place} tabIndex={-1}>
      <input
        className={styles.name}
        aria-label="Category name"
        maxLength={CATEGORY_NAME_MAX}
        {...field}
        onChange={({ target }) => write(target.value)}
      />
    </span>
  );
}
