/*
 * Puts a title over a DialogForm and sends both closing and submitting back to the caller, with
 * `danger` turning the whole into an alertdialog.
 */
import { useId } from "react";
import { EmojiText } from "../emoji/EmojiText";
import { Dialog, DialogTitle } from "./Dialog";
import { DialogForm, type DialogFormProps } from "./DialogForm";

interface Props extends DialogFormProps {
  title: string;
  width?: number;
}

/** Asks for what something needs, and sends it. */
export function FormDialog({ title, width = 440, ...form }: Props) {
  // One id links both sides by suffix; the description is named only with `about`, since
  // DialogForm draws that element only then.
  const id = useId();
  return (
    <Dialog
      role={form.danger ? "alertdialog" : "dialog"}
      width={width}
      aria-labelledby={`${id}-title`}
      aria-describedby={form.about ? `${id}-about` : undefined}
      onClose={form.onClose}
    >
      <DialogTitle id={`${id}-title`}>
        <EmojiText text={title} />
      </DialogTitle>
      <DialogForm {...form} aboutId={`${id}-about`} />
    </Dialog>
  );
}
