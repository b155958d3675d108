import { type MouseEvent, useState } from "react";

/** A button that toggles a menu: `opener` goes on the button, `menu` on the `Menu` while there is one. */
export function useMenuButton() {
  const [at, setAt] = useState<Element | null>(null);
  const opener = {
    "aria-haspopup": "menu",
    "aria-expanded": at !== null,
    onClick: ({ currentTarget }: MouseEvent) => setAt(at ? null : currentTarget),
  } as const;
  return { opener, menu: at && { at, onClose: () => setAt(null) } };
}
