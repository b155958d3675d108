import type { AppEvent } from "../../../bridge/records/AppEvent";
import { nimbro } from "../bridge";
import { paced } from "./paced";

/** Loads now, when the line is back and after each event that `concerns` it, until its end. */
export function followChanges(
  load: (ended: AbortSignal) => Promise<unknown>,
  concerns: (event: AppEvent) => boolean,
): () => void {
  const life = new AbortController();
  const refresh = paced(() => load(life.signal), life.signal);
  const stopListening = nimbro.onEvent((event) => {
    const isBack = event.type === "connection" && event.connected;
    if (isBack || concerns(event)) refresh();
  });
  refresh();
  return () => {
    life.abort();
    stopListening();
  };
}
