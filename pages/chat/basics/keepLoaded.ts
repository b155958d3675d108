import type { ApiResult } from "../../../bridge/records/ApiResult";
import { nimbro } from "../../foundation/bridge";

interface Source<Data> {
  conversationId: string;
  changedBy: "pins:changed" | "scheduled:changed";
  load: (conversationId: string) => Promise<ApiResult<Data>>;
  take: (data: Data) => void;
}

/**
 * Loads one of a chat's lists now, when it changes and when the line is back. A failure leaves the
 * list as it is, and no answer replaces a newer one.
 */
export function keepLoaded<Data>({ conversationId, changedBy, load, take }: Source<Data>) {
  let asked = 0;
  let taken = 0;

  async function reload(): Promise<void> {
    const turn = ++asked;
    const answer = await load(conversationId);
    if (!answer.ok || turn <= taken) return;
    taken = turn;
    take(answer.data);
  }

  const stopListening = nimbro.onEvent((event) => {
    const isBack = event.type === "connection" && event.connected;
    const isChanged = event.type === changedBy && event.conversationId === conversationId;
    if (isBack || isChanged) void reload();
  });
  void reload();

  return (): void => {
    stopListening();
    taken = asked;
  };
}
