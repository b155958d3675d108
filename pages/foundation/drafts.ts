import { useState } from "react";

/**
 * The fields of a form. Each follows `loaded` until somebody touches it, and then keeps what they
 * typed, whatever is loaded. To outlive the boxes on screen, it is made by whoever outlives them.
 *
 *     const { fields, change, forget } = useDraft({ name: profile.displayName });
 *     if (await save(fields)) forget(fields);
 */
export function useDraft<Fields extends object>(loaded: Fields) {
  const [touched, setTouched] = useState<Partial<Fields>>({});
  return {
    fields: { ...loaded, ...touched },

    change: (changes: Partial<Fields>) => setTouched((old) => ({ ...old, ...changes })),

    /** For what was sent: a field that still holds it follows again. What was typed since stays. */
    forget(sent: Partial<Fields>): void {
      setTouched((now) => {
        const kept = { ...now };
        for (const name in sent) if (kept[name] === sent[name]) delete kept[name];
        return kept;
      });
    },
  };
}
