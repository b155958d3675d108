import { type CSSProperties, useCallback, useState } from "react";
import type { User } from "../../../bridge/records/User";
import { isMe } from "../../foundation/answers/session";
import { useCallPrefs } from "../../foundation/devices/callPrefs";
import { isTouch } from "../../foundation/platform";
import { participantOf } from "../basics/rules";
import { useCalls } from "../basics/store";
import { menuAt } from "./menuAt";
import { shapeOf } from "./picture";
import { SpeakingRing } from "./SpeakingRing";
import styles from "./Tile.module.css";
import { type TileActions, TileButtons } from "./TileButtons";
import { TileFace } from "./TileFace";
import { TileTag } from "./TileTag";
import { TrackVideo } from "./TrackVideo";
import { isRung, useTileLabel, videoOf } from "./tileState";

interface Props {
  person: User;
  /** Of the avatar, in pixels. */
  face: number;
  small?: boolean;
  /** Somebody who is still rung has neither buttons nor a menu. */
  actions?: TileActions;
  /** Opens the tile's menu at a point of the window. */
  onMenu?: (x: number, y: number) => void;
}

/** With an avatar below this, in pixels, a tile has little room for the rest. */
const SMALL_FACE = 50;

const WIDEST = 16 / 9;

/** Tiles side by side take the shape of their camera, within reason. */
const tileShape = (width: number, height: number) =>
  Math.min(WIDEST, Math.max(1 / WIDEST, shapeOf(width, height)));

/**
 * One person of the call. It reads by itself how they are. `data-full` names them for the full screen,
 * unless they are still rung.
 */
export function Tile({ person, face, small, actions, onMenu }: Props) {
  const { id, displayName } = person;
  const mine = isMe(id);
  const label = useTileLabel(person);
  const camera = useCalls((calls) => videoOf(participantOf(calls, id), "camera"));
  const rung = useCalls((calls) => isRung(calls, id));
  const mirror = useCallPrefs(({ mirrorCamera }) => mirrorCamera) && mine;
  const [cameraShape, setCameraShape] = useState<number>();
  const shape = camera && cameraShape;
  const isSmall = small || face < SMALL_FACE;
  const onShape = useCallback(
    (width: number, height: number) => setCameraShape(tileShape(width, height)),
    [],
  );

  const menu = !rung &&
    onMenu && {
      title: mine
        ? "Right-click for view options"
        : `Right-click for ${displayName}'s volume and view options`,
      onContextMenu: menuAt(onMenu),
    };

  const avatar = <TileFace person={person} size={face} small={isSmall} />;
  return (
    <figure
      aria-label={label}
      className={styles.tile}
      data-flip={id}
      data-full={rung ? undefined : id}
      data-small={isSmall}
      data-pinned={actions?.pin?.pinned}
      data-upright={shape !== undefined && shape < 1}
      style={shape ? ({ "--tile-shape": shape } as CSSProperties) : undefined}
      {...menu}
    >
      <div className={styles.inside}>
        {camera ? (
          <TrackVideo
            track={camera}
            mirror={mirror}
            fit={mine && isTouch ? "contain" : "auto"}
            glow
            poster={avatar}
            onShape={onShape}
          />
        ) : (
          avatar
        )}
      </div>
      <TileTag person={person} />
      {actions && !rung && <TileButtons label={label} actions={actions} />}
      <SpeakingRing id={id} />
    </figure>
  );
}
