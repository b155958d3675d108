// The two ways in which the server turns every app away: a pause, and a version that is too old.
import { isTextLike } from "../../../bridge/checks";
import { perWorld } from "./perWorld";
import type { World } from "./world";

const VERSION = /^\d+\.\d+\.\d+$/;

export interface PauseBody {
  error: "paused";
  message: string;
  since: string;
}

interface UpdateBody {
  error: "update_required";
  minVersion: string;
  message?: string;
  downloadUrl?: string;
}

const versions = perWorld((): { update: UpdateBody } => ({
  update: { error: "update_required", minVersion: "0.0.0" },
}));

/** What an app of this version is turned away with; null when it is served. */
export function updateBodyFor(world: World, version: unknown): UpdateBody | null {
  const { update } = versions(world);
  const isServed =
    isTextLike(version, VERSION) &&
    version.localeCompare(update.minVersion, "en", { numeric: true }) >= 0;
  return isServed ? null : update;
}

export const serviceControls = (world: World) => ({
  /** Starts a maintenance pause, or changes its message, and tells the open sockets. */
  pause(message = "We're polishing the lanterns. Back soon."): PauseBody {
    const since = world.pause?.since ?? new Date().toISOString();
    world.pause = { error: "paused", message, since };
    for (const socket of world.sockets.keys()) socket.emit("server:paused", world.pause);
    return world.pause;
  },

  resume(): void {
    world.pause = null;
  },

  /** Turns away apps older than `minVersion` (all, unless it is given), and tells their sockets. */
  requireUpdate(details: Partial<Omit<UpdateBody, "error">> = {}): void {
    versions(world).update = { error: "update_required", minVersion: "999.0.0", ...details };
    for (const socket of world.sockets.keys()) {
      const update = updateBodyFor(world, socket.handshake.auth.version);
      if (update) socket.emit("app:update-required", update);
    }
  },
});
