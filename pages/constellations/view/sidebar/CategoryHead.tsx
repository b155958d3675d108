/*
 * Draws the heading of a category as a button that folds it, with a lock when only some roles may
 * see it. Whether it is folded is decided outside: the press just reports the id through onFold,
 * and the new state comes back as hint.
 */
import { memo } from "react";
import type { StoreApi } from "zustand";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { ChevronIcon } from "../../../foundation/icons/editing";
import { tabStopRef } from "../../../foundation/rowKeys";
import { useConstellation } from "../../basics/here";
import { LockIcon } from "../../basics/icons";
import { gateLabel } from "../../basics/nebulas/gates";
import { rowKey } from "../../basics/nebulas/order";
import styles from "./CategoryHead.module.css";
import { liftStyle } from "./liftStyle";

interface Props {
  id: string;
  /** What is under it, where that is folded away. */
  hint: string | null;
  /** How far it is held from its place, if it is. */
  lift: number | undefined;
  tabStop: StoreApi<string>;
  onFold: (id: string) => void;
}

/** Names the nebulas under it, and folds them away. */
export const CategoryHead = memo(function CategoryHead(props: Props) {
  // A null hint also stands for unfolded, as aria-expanded is read from it, so a folded category
  // has to be given a string.
  const { id, hint, lift, tabStop, onFold } = props;
  // Undefined if no category has this id; the heading then has an empty name and no lock.
  const category = useConstellation(({ categories }) => categories.find((each) => each.id === id));
  const gate = useConstellation((detail) =>
    category?.visibility === "roles" ? `Only ${gateLabel(detail, category.roleIds)}` : null,
  );
  // The row's data-row and its tab stop must carry the same key.
  const key = rowKey({ kind: "cat", id });
  return (
    <h3 className={styles.head} data-row={key} style={liftStyle(lift)}>
      <button
        ref={tabStopRef(tabStop, key)}
        type="button"
        className={styles.fold}
        aria-expanded={hint === null}
        onClick={() => onFold(id)}
      >
        <ChevronIcon direction="down" size={12} strokeWidth={2.6} />
        <span className={styles.name}>
          <EmojiText text={category?.name ?? ""} />
        </span>
        {gate && (
          <span role="img" aria-label={gate} title={gate}>
            <LockIcon size={12} />
          </span>
        )}
        {hint && <small className={styles.hint}> {hint}</small>}
      </button>
    </h3>
  );
});
