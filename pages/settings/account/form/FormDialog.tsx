import { useId } from "react";
import { Dialog, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { DialogForm, type DialogFormProps } from "./DialogForm";

/** Asks for what a change to the account needs. */
export function FormDialog({ title, ...form }: DialogFormProps & { title: string }) {
  const id = useId();
  return (
    <Dialog
      role={form.danger ? "alertdialog" : "dialog"}
      width={440}
      aria-labelledby={`${id}-title`}
      aria-describedby={`${id}-about`}
      onClose={form.onClose}
    >
      <DialogTitle id={`${id}-title`}>{title}</DialogTitle>
      <DialogForm {...form} aboutId={`${id}-about`} />
    </Dialog>
  );
}
