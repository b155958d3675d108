import { useState } from "react";

/** What was touched, without the fields that still hold what was sent. What was typed since stays. */
export function withoutSent<Fields extends object>(
  touched: Partial<Fields>,
  sent: Partial<Fields>,
): Partial<Fields> {
  const kept = { ...touched };
  for (const name in sent) if (kept[name] === sent[name]) delete kept[name];
  return kept;
}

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

    /** For what was sent: a field that still holds it follows again. */
    forget: (sent: Partial<Fields>) => setTouched((now) => withoutSent(now, sent)),
  };
}
