// The events that a section of the gallery makes up, in the host's place.
import { EVENT_CHANNEL } from "../../bridge/contract";
import type { AppEvent } from "../../bridge/records/AppEvent";

const listeners = new Set<(event: AppEvent) => void>();

export function listenToSamples(channel: string, listener: (value: unknown) => void): () => void {
  if (channel === EVENT_CHANNEL) listeners.add(listener);
  return () => listeners.delete(listener);
}

export function sendSample(event: AppEvent): void {
  for (const listener of listeners) listener(event);
}
