import { type ComponentProps, useState } from "react";
import { useStore } from "zustand";
import { useEmojiSets } from "../../../foundation/emoji/custom/sets";
import { useComposer } from "../context";
import styles from "./TextField.module.css";

/** The field that holds the draft. It grows with it. */
export function DraftField(field: ComponentProps<"textarea">) {
  const { chat, draft } = useComposer();
  const [firstText] = useState(draft.store.getState().text);
  const mayNameEmoji = useStore(draft.store, ({ text }) => text.includes(":"));
  return (
    <>
      <textarea
        ref={chat.composerBox}
        className={styles.field}
        rows={1}
        dir="auto"
        defaultValue={firstText}
        onChange={draft.readBox}
        onSelect={draft.readBox}
        onFocus={() => draft.setFocused(true)}
        onBlur={() => draft.setFocused(false)}
        {...field}
      />
      {mayNameEmoji && <CustomEmojiAtHand />}
    </>
  );
}

/** A ":name:" that is typed by hand needs its id as much as one from the picker. */
function CustomEmojiAtHand() {
  useEmojiSets();
  return null;
}
