// The small fields of a sheet's details, each drawn again only for its own value.
import type { ComponentProps } from "react";
import { Labelled } from "../../../foundation/controls/Labelled";
import { NumBox, TextBox } from "../../basics/boxes";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import styles from "./fields.module.css";

export const TextField = ({ label, ...box }: ComponentProps<typeof TextBox>) => (
  <Labelled small label={label}>
    {(id) => <TextBox id={id} label={label} className={styles.text} {...box} />}
  </Labelled>
);

export const NumField = ({ label, ...box }: ComponentProps<typeof NumBox>) => (
  <Labelled small label={label}>
    {(id) => <NumBox id={id} label={label} {...box} />}
  </Labelled>
);

interface SheetField<Field extends string> {
  characterId: string;
  label: string;
  field: Field;
}

interface TextProps extends SheetField<"race" | "background" | "alignment" | "acNote" | "senses"> {
  maxLength: number;
  placeholder?: string;
}

export function SheetText({ characterId, field, ...box }: TextProps) {
  const { canEdit, change } = useSheetEditor(characterId);
  const value = useSheet(characterId, (sheet) => sheet[field] ?? "");
  return (
    <TextField
      disabled={!canEdit}
      value={value}
      onChange={(next) => change((sheet) => ({ ...sheet, [field]: next }))}
      {...box}
    />
  );
}

interface NumberProps extends SheetField<"xp" | "ac" | "speed" | "initiativeBonus"> {
  min?: number;
  max: number;
  /** The game master keeps it. */
  isLocked?: boolean;
}

export function SheetNumber({ characterId, field, isLocked, min = 0, ...box }: NumberProps) {
  const { canEdit, change } = useSheetEditor(characterId);
  const value = useSheet(characterId, (sheet) => sheet[field] ?? 0);
  return (
    <NumField
      disabled={!canEdit || isLocked}
      min={min}
      value={value}
      onChange={(next) => change((sheet) => ({ ...sheet, [field]: next }))}
      {...box}
    />
  );
}
