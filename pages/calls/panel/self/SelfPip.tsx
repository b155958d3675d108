/*
 * Draws my own camera as a small view that can be dragged, or as a small button once it is folded
 * away. The place comes from the drag hook as shares of the free space, and goes to the stylesheet
 * with the margins as custom properties. The view and the button get the same ones. Folding
 * changes what is drawn here and leaves the camera itself alone.
 */
import { type CSSProperties, useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { sessionStore } from "../../../foundation/answers/session";
import { useCallPrefs } from "../../../foundation/devices/callPrefs";
import { MicOffIcon, VideoIcon } from "../../../foundation/icons/calls";
import { MinimizeIcon } from "../../../foundation/icons/layouts";
import { isMuted, participantOf } from "../../basics/rules";
import { useCalls } from "../../basics/store";
import type { CallView } from "../../tiles/grid";
import { shapeOf, WIDE } from "../../tiles/picture";
import { SpeakingRing } from "../../tiles/SpeakingRing";
import { TileFace } from "../../tiles/TileFace";
import { TileTag } from "../../tiles/TileTag";
import { TrackVideo } from "../../tiles/TrackVideo";
import { videoOf } from "../../tiles/tileState";
import { useFaded } from "../Frame";
import styles from "./SelfPip.module.css";
import { marginsFor } from "./selfPlace";
import { useSelfDrag } from "./useSelfDrag";

/** As it was left, until the page loads again. */
const useFolded = sessionStore(() => ({ folded: false }));

interface Props {
  me: User;
  view: CallView;
}

/** My own camera over a picture that fills the call: the last child of a `CallArea` in "frame". */
export function SelfPip({ me, view }: Props) {
  // Undefined or null while my camera isn't to be seen; then my face stands in for the video.
  const camera = useCalls((calls) => videoOf(participantOf(calls, me.id), "camera"));
  const mirror = useCallPrefs(({ mirrorCamera }) => mirrorCamera);
  const folded = useFolded((state) => state.folded);
  // Wide until the video reports its size. It stays in state when the camera goes off, but the
  // style then uses the wide shape again.
  const [shape, setShape] = useState(WIDE);
  // The hook stands first on purpose: behind the `||` it would be skipped in the "room" view, and
  // React needs the same hooks in each drawing.
  const isClear = useFaded() || view === "room";
  // In full screen with the controls showing, this gives 28 at the sides, 76 above and 112 below;
  // once they fade, 28 all round.
  const margins = marginsFor(view === "full", isClear);
  const { place, dragging, handlers } = useSelfDrag(margins);

  const style = {
    "--x": place.x,
    "--y": place.y,
    "--shape": camera ? shape : WIDE,
    "--side": `${margins.side}px`,
    "--top": `${margins.top}px`,
    "--bottom": `${margins.bottom}px`,
  } as CSSProperties;

  // Shown instead of the video when the camera is off, and handed to the video as its poster when
  // it is on.
  const face = <TileFace person={me} size={44} small />;
  // This return must stay below the hooks, since folding switches it on and off in a mounted
  // component.
  if (folded) return <Chip id={me.id} style={style} />;
  return (
    <figure
      aria-label="You"
      title="Drag to move · double-click to put it back in the corner"
      className={styles.view}
      style={style}
      data-small
      data-dragging={dragging}
      {...handlers}
    >
      <div className={styles.inside}>
        {camera ? (
          <TrackVideo
            track={camera}
            mirror={mirror}
            poster={face}
            onShape={(width, height) => setShape(shapeOf(width, height))}
          />
        ) : (
          face
        )}
      </div>
      <TileTag person={me} />
      <button
        type="button"
        className={styles.fold}
        aria-label="Hide your camera (they still see you)"
        title="Hide (they still see you)"
        onClick={() => useFolded.setState({ folded: true })}
      >
        <MinimizeIcon size={16} />
      </button>
      <SpeakingRing id={me.id} />
    </figure>
  );
}

function Chip({ id, style }: { id: string; style: CSSProperties }) {
  const muted = useCalls((calls) => isMuted(calls, id));
  return (
    <button
      type="button"
      className={styles.chip}
      style={style}
      aria-label="Show your camera"
      title="Show your camera"
      onClick={() => useFolded.setState({ folded: false })}
    >
      {muted ? <MicOffIcon size={16} /> : <VideoIcon size={16} />}
      You
    </button>
  );
}
