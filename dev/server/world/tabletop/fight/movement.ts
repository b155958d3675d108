// How far whoever has the turn has gone.
import type { Token } from "../../../../../bridge/records/tabletop/Token";
import type { World } from "../../world";
import type { Campaign, KeptScene } from "../campaign";

/** A token has been let go at another place. `path` holds the waypoints on the way there. */
export function countMove(
  _world: World,
  _campaign: Campaign,
  _scene: KeptScene,
  _from: Token,
  _to: Token,
  _path: [number, number][],
): void {}
