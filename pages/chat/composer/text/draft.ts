// The text in the box. The browser owns it, so typing draws nothing and undo stays the browser's;
// the store follows it for whoever wants to know.
import { createStore } from "zustand";
import {
  applyFormat,
  type FormatAction,
  type SelectedText,
} from "../../../foundation/text/applyFormat";
import { MESSAGE_MAX } from "../../basics/limits";
import type { Chat } from "../../conversation/chat";
import { typeInto } from "./typeInto";

/** The box takes a little more than can be sent, so that a text can be shortened in it. */
export const DRAFT_MAX = MESSAGE_MAX + 200;

export interface DraftState extends SelectedText {
  focused: boolean;
}

export type Draft = ReturnType<typeof createDraft>;

export const hasWords = ({ text }: DraftState) => /\S/.test(text);

export function createDraft({ composerBox, sendTyping }: Pick<Chat, "composerBox" | "sendTyping">) {
  const store = createStore<DraftState>(() => ({ text: "", start: 0, end: 0, focused: false }));

  /** Every change that a person makes comes by here, and no text that `reset` puts into the box. */
  function readBox(): void {
    if (!composerBox.current) return;
    const { value: text, selectionStart: start, selectionEnd: end } = composerBox.current;
    if (text !== store.getState().text) sendTyping(text);
    store.setState({ text, start, end });
  }

  function rewrite(next: SelectedText): void {
    if (composerBox.current) typeInto(composerBox.current, next);
    readBox();
  }

  /** With the cursor after the insert. What would not fit is left out whole. */
  function replace(from: number, to: number, insert: string): void {
    const { text: old } = store.getState();
    const text = old.slice(0, from) + insert + old.slice(to);
    const cursor = from + insert.length;
    if (text.length <= DRAFT_MAX) rewrite({ text, start: cursor, end: cursor });
  }

  return {
    store,
    readBox,
    replace,
    trimmed: () => store.getState().text.trim(),
    setFocused: (focused: boolean) => store.setState({ focused }),

    insert(text: string): void {
      readBox();
      const { start, end } = store.getState();
      replace(start, end, text);
    },

    format(action: FormatAction): void {
      readBox();
      const { text, start, end } = store.getState();
      rewrite(applyFormat(text, start, end, action));
    },

    /** For whoever could not write for a while: in the new box the cursor is where it was. */
    goOn: () => rewrite(store.getState()),

    /** A fresh start, which undo does not reach behind. The cursor is at the end, and in sight. */
    reset(text = ""): void {
      const box = composerBox.current;
      if (box) box.value = text;
      if (box && text) box.scrollTop = box.scrollHeight;
      store.setState({ text, start: text.length, end: text.length });
    },
  };
}
