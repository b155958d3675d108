import type { User } from "../../../bridge/records/User";
import { useCalls } from "../basics/store";
import { TrackVideo } from "./TrackVideo";
import { participantOf, videoOf } from "./tileState";

/** The buttons that show while the pointer is over a tile. */
export interface TileActions {
  /** Not in a call of two. */
  pin?: { pinned: boolean; onPin: () => void };
  /** In a call of two whose people are side by side. */
  onFrame?: () => void;
  /** Whether this tile fills the screen. */
  full: boolean;
  onFull: () => void;
}

export interface TileProps {
  person: User;
  /** Of the avatar, in pixels. */
  face: number;
  small?: boolean;
  actions?: TileActions;
  /** Opens the tile's menu at a point of the window. */
  onMenu?: (x: number, y: number) => void;
}

/** One person of the call. It reads by itself how they are. */
export function Tile({ person }: TileProps) {
  const camera = useCalls((calls) => videoOf(participantOf(calls, person.id), "camera"));
  return (
    <div>
      {camera && <TrackVideo track={camera} />}
      {person.displayName}
    </div>
  );
}
