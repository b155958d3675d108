import { useState } from "react";

/** Hands the answer on. */
export type During = <Answer>(call: Promise<Answer>) => Promise<Answer>;

/**
 * The sheets that something opens by its buttons, one at a time. A sheet can be closed while its call is out:
 * then the buttons rest until that ends.
 *
 *     const { open, opener, during, close } = useSheets<"edit" | "delete">();
 *     <Button {...opener("edit")}>Edit</Button>
 *     {open === "edit" && <Edit task={() => during(send())} onClose={close} />}
 */
export function useSheets<Name extends string>() {
  const [open, setOpen] = useState<Name | null>(null);
  /** The sheet whose call is out. */
  const [busy, setBusy] = useState<Name | null>(null);

  return {
    open,
    close: () => setOpen(null),
    opener: (name: Name) => ({
      disabled: !open && busy !== null,
      "aria-busy": !open && busy === name,
      onClick: () => setOpen(name),
    }),
    async during<Answer>(call: Promise<Answer>): Promise<Answer> {
      setBusy(open);
      const answer = await call;
      setBusy(null);
      return answer;
    },
  };
}
