import type { Server } from "../server";
import { SECOND_MS } from "../world/clock";
import { Refusal } from "../world/refusal";

/** Whoever is turned away by then leaves it at that. */
export function doLater(server: Server, seconds: number, act: () => unknown): void {
  server.later(seconds * SECOND_MS, async () => {
    try {
      await act();
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
    }
  });
}
