import type { KeyboardEvent } from "react";
import { useDraft } from "../../../foundation/answers/drafts";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { api } from "../../basics/client";
import { useHere } from "../../basics/here";
import { type Send, useChanges } from "./changes";
import { pressEnds } from "./pressEnds";

interface Named {
  /** Tells its draft from all others. */
  about: string;
  name: string;
  /** Whether there is still something to name. */
  isThere: (newest: Parameters<Send>[0]) => boolean;
  rename: (name: string) => ReturnType<Send>;
}

/** For a name that is saved when its field is left. Until somebody writes in it, it follows the newest. */
export function useNameField({ about, name, isThere, rename }: Named) {
  const { constellationId } = useHere();
  const { run } = useChanges();
  const { fields, change, forget, isWritten, whileSending } = useDraft({ name }, about);

  function save(): void {
    const next = fields.name.trim();
    if (next && next !== name) {
      // It may have been left by the press that deletes it.
      const send: Send = (newest) => (isThere(newest) ? rename(next) : api.get(constellationId));
      // What is pressed would rest while the name is saved.
      void whileSending(pressEnds().then(() => run(send)));
    } else {
      forget(fields);
    }
  }

  return {
    value: fields.name,
    "data-written": isWritten,
    write: (typed: string) => change({ name: typed }),
    onBlur: save,
    onKeyDown({ key, nativeEvent, currentTarget }: KeyboardEvent<HTMLInputElement>): void {
      // Tab goes on from here.
      if (key === "Enter" && !nativeEvent.isComposing) passFocusUp(currentTarget);
    },
  };
}
