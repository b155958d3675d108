import { useState } from "react";
import { isEqual } from "../../../../foundation/answers/reuse";
import type { Notation } from "../lines";

/** For a field that holds a list as text. That stays as it is typed for as long as it says what the list says. */
export function useWritten<Item>(
  items: readonly Item[],
  { read, write }: Notation<Item>,
  onChange: (items: Item[]) => void,
) {
  const [typed, setTyped] = useState("");
  return {
    value: isEqual(read(typed), items) ? typed : write(items),
    onChange(text: string): void {
      setTyped(text);
      onChange(read(text));
    },
  };
}
