// Typed words that the server doesn't have, by outbox key. Like the outgoing queue they outlast their
// chat's view and a maintenance pause. They wait until their writer signs out.
import { create, type StoreApi } from "zustand";
import { flag, shape, wholeText } from "../../../bridge/shape";

export interface KeptDraft {
  text: string;
  /** It is to fade once it is read. */
  lantern: boolean;
}

export const keptDraft = shape<KeptDraft>({ text: wholeText, lantern: flag });

type ByKey<Words> = ReadonlyMap<string, Words>;

/** What stood in a message box that has closed or is covered. The chat's next box in sight takes it. */
export const useDrafts = create((): ByKey<KeptDraft> => new Map());

/** What had left its box and came back. Any box that is empty takes it: at once, or when it opens. */
export const useUnsentTexts = create((): ByKey<string> => new Map());

function take<Words>(store: StoreApi<ByKey<Words>>, outboxKey: string): Words | undefined {
  const all = new Map(store.getState());
  const words = all.get(outboxKey);
  if (all.delete(outboxKey)) store.setState(all, true);
  return words;
}

/** Of chats that have gone for good: whose box has their words. */
const heirs = new Map<string, string>();

export function keepDraft(outboxKey: string, draft: KeptDraft): void {
  if (heirs.has(outboxKey)) keepUnsent(outboxKey, draft.text);
  else useDrafts.setState((all) => new Map(all).set(outboxKey, draft), true);
}

export const takeDraft = (outboxKey: string) => take(useDrafts, outboxKey);

export function keepUnsent(outboxKey: string, text: string): void {
  const key = heirs.get(outboxKey) ?? outboxKey;
  const texts = useUnsentTexts.getState();
  const all = [texts.get(key), text].filter(Boolean).join("\n");
  useUnsentTexts.setState(new Map(texts).set(key, all), true);
}

export const takeUnsent = (outboxKey: string) => take(useUnsentTexts, outboxKey);

/** A chat has gone for good. Its box may not have yet, and leaves its words later. */
export function passOnWords(outboxKey: string, heir: string): void {
  heirs.set(outboxKey, heir);
  for (const words of [takeDraft(outboxKey)?.text, takeUnsent(outboxKey)])
    if (words) keepUnsent(heir, words);
}

/** Another one for each person. */
let signIn = {};

export function clearUnsentTexts(): void {
  signIn = {};
  heirs.clear();
  useDrafts.setState(new Map(), true);
  useUnsentTexts.setState(new Map(), true);
}

/** As `inSession`, for an answer that may give words back: a pause ends the session, but loses none. */
export async function whileSignedIn<Answer>(call: Promise<Answer>): Promise<Answer | null> {
  const asked = signIn;
  const answer = await call;
  return asked === signIn ? answer : null;
}
