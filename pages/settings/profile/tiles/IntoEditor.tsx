/*
 * Collects short tags, added one by one with Enter or a comma. Text still in the field counts as a
 * further tag, so Done does not need a last Enter. The field feeds left, left feeds all, and all
 * is both what Done hands over and what add stores.
 */
import { type KeyboardEvent, useState } from "react";
import { isEqual } from "../../../foundation/answers/reuse";
import { Chips } from "../../../foundation/controls/Chips";
import { Field } from "../../../foundation/controls/Field";
import { cut } from "../../../foundation/text/cut";
import { Editor, type EditorProps } from "./Editor";
import styles from "./editors.module.css";

const TAGS_MAX = 8;
const TAG_MAX = 24;

/**
 * The cut is needed despite the field's maxLength, because NFKC can lengthen a text: the single
 * sign “ﬃ” becomes three letters.
 */
const cleanTag = (text: string) => cut(text.normalize("NFKC").replace(/\s+/g, " ").trim(), TAG_MAX);

const isSame = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

export function IntoEditor({ tile, ...ways }: EditorProps<"into">) {
  const [tags, setTags] = useState<readonly string[]>(tile?.tags ?? []);
  const [typed, setTyped] = useState("");
  const left = cleanTag(typed);
  const isFull = tags.length >= TAGS_MAX;
  // With "tea" stored and "maps" in the field this is both, while the stored tags remain one until
  // Enter.
  const all = left && !isFull && !tags.includes(left) ? [...tags, left] : [...tags];

  function add(event: KeyboardEvent): void {
    // Enter also confirms text in an input method, so keys pressed during composing are left
    // alone.
    if (event.nativeEvent.isComposing || (event.key !== "Enter" && event.key !== ",")) return;
    // Keeps the comma itself out of the field, which is emptied below.
    event.preventDefault();
    // A tag that differs just in case is not added, but the field is emptied all the same.
    if (left && !tags.some((tag) => isSame(tag, left))) setTags(all);
    setTyped("");
  }

  return (
    <Editor finished={all.length > 0 ? { kind: "into", tags: all } : null} {...ways}>
      <Field
        autoFocus
        label="Add a thing (Enter adds it)"
        placeholder="Cozy games, lo-fi, cats…"
        autoComplete="off"
        maxLength={TAG_MAX}
        disabled={isFull}
        data-written={!isEqual(all, tile?.tags ?? [])}
        value={typed}
        onChange={setTyped}
        onKeyDown={add}
      />
      <div className={styles.tags}>
        <Chips
          texts={tags}
          onRemove={(removed) => setTags(tags.filter((tag) => tag !== removed))}
        />
      </div>
      <p className={styles.count}>
        {tags.length} of {TAGS_MAX}
      </p>
    </Editor>
  );
}
