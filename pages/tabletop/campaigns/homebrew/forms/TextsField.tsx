import { TextArea } from "../../../../foundation/controls/Field";
import type { Notation } from "../lines";
import { useWritten } from "./useWritten";

interface Props<Item> {
  label: string;
  items: readonly Item[];
  notation: Notation<Item>;
  onChange: (items: Item[]) => void;
}

/** Several things with a name and a text, one a line. */
export function TextsField<Item>({ label, items, notation, onChange }: Props<Item>) {
  return <TextArea small label={label} rows={6} {...useWritten(items, notation, onChange)} />;
}
