import { memo } from "react";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { useOnce } from "../../../foundation/rows/useOnce";
import { useFocusBack } from "../../../foundation/useFocusBack";
import { useConstellation, useHere } from "../../basics/here";
import { rowKey } from "../../basics/nebulas/order";
import { adminApi } from "../basics/adminApi";
import { useChanges } from "../basics/changes";
import { CategoryName } from "./CategoryName";
import styles from "./GroupHead.module.css";
import { MoveButtons } from "./MoveButtons";

interface Props {
  /** Null for the nebulas that are in none. */
  categoryId: string | null;
  mayEdit: boolean;
  isEmpty: boolean;
  /** A nebula that is dropped now would come to its end. */
  isTarget: boolean;
}

/** Names the nebulas under it. */
export const GroupHead = memo(function GroupHead(props: Props) {
  const { categoryId, mayEdit, isEmpty, isTarget } = props;
  const category = useConstellation(({ categories }) =>
    categories.find(({ id }) => id === categoryId),
  );
  return (
    <li
      className={styles.group}
      data-row={rowKey({ kind: "cat", id: categoryId ?? "" })}
      data-target={isTarget || undefined}
    >
      {category && mayEdit ? (
        <div className={styles.head}>
          <CategoryName category={category} place="over its nebulas" />
          <MoveButtons category={category} />
          <RemoveCategory {...category} />
        </div>
      ) : (
        <h3 className={styles.head}>
          <EmojiText text={category?.name ?? "Not in a category"} />
        </h3>
      )}
      {isEmpty && <p className={styles.empty}>Drag nebulas here</p>}
    </li>
  );
});

/** At once: its nebulas stay. */
function RemoveCategory({ id, name }: { id: string; name: string }) {
  const { constellationId } = useHere();
  const { run } = useChanges();
  const { once, busy } = useOnce();
  const button = useFocusBack(busy);
  return (
    <IconButton
      ref={button}
      label={`Delete ${name}`}
      title="Delete category (its nebulas move to General)"
      {...once(() => run(() => adminApi.removeCategory(constellationId, id)))}
    >
      <CloseIcon size={16} />
    </IconButton>
  );
}
