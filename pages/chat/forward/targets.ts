// Finding and picking the places that a message goes on to, and telling how it went.
import type { ForwardOutcome, ForwardTarget } from "../../../bridge/records/Forwarding";

export const TARGETS_MAX = 5;

const searchable = (text: string) => text.toLowerCase().replace(/^[@#]/, "");

export function matching(targets: readonly ForwardTarget[], typed: string): ForwardTarget[] {
  const query = searchable(typed.trim());
  return targets.filter(({ title, subtitle }) =>
    [title, subtitle ?? ""].some((text) => searchable(text).includes(query)),
  );
}

export function toggled(picked: readonly string[], id: string): readonly string[] {
  if (picked.includes(id)) return picked.filter((other) => other !== id);
  return picked.length < TARGETS_MAX ? [...picked, id] : picked;
}

export function summaryOf({ sent, failed }: ForwardOutcome, targets: readonly ForwardTarget[]) {
  const nameOf = (place: { conversationId: string }) =>
    targets.find(({ conversationId }) => conversationId === place.conversationId)?.title ??
    "one place";
  const [miss] = failed;
  if (miss) return `Forwarded to ${sent.length}. Not sent to ${nameOf(miss)}: ${miss.reason}`;
  const [first, second] = sent;
  return `Forwarded to ${first && !second ? nameOf(first) : `${sent.length} places`}.`;
}
