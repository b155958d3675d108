// Typed texts that did not go out. The message box of their chat takes them back while it is empty:
// at once, or when it opens next.
import { sessionStore } from "../../foundation/session";

/** By outbox key. */
export const useUnsentTexts = sessionStore((): ReadonlyMap<string, string> => new Map());

export function keepUnsent(outboxKey: string, text: string): void {
  const texts = useUnsentTexts.getState();
  const all = [texts.get(outboxKey), text].filter(Boolean).join("\n");
  useUnsentTexts.setState(new Map(texts).set(outboxKey, all), true);
}

export function takeUnsent(outboxKey: string): string | undefined {
  const texts = new Map(useUnsentTexts.getState());
  const text = texts.get(outboxKey);
  if (texts.delete(outboxKey)) useUnsentTexts.setState(texts, true);
  return text;
}
