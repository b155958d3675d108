import { useCallback } from "react";
import { ListPinIcon } from "../../chat/basics/ListPinIcon";
import { FullscreenIcon } from "../../foundation/icons/layouts";
import { participantOf } from "../basics/rules";
import { useCalls } from "../basics/store";
import { menuAt } from "./menuAt";
import { PictureTag } from "./PictureTag";
import styles from "./SharedScreen.module.css";
import { ButtonsOver, RoundButton } from "./TileButtons";
import { TrackVideo } from "./TrackVideo";
import { SCREEN, useScreenLabel, videoOf } from "./tileState";

interface PictureProps {
  sharer: string;
  onShape?: (width: number, height: number) => void;
}

/** Always whole, and with nothing behind it: it is there to be read. */
export function SharedPicture({ sharer, onShape }: PictureProps) {
  const track = useCalls((calls) => videoOf(participantOf(calls, sharer), "screen_share"));
  return (
    <span className={styles.picture}>
      {track && (
        <TrackVideo
          track={track}
          fit="contain"
          poster={<span className={styles.wall} />}
          onShape={onShape}
        />
      )}
    </span>
  );
}

interface Props {
  /** Who shares it. */
  sharer: string;
  /** It is large, and nobody is beside it. */
  fills: boolean;
  /** None where the screen alone is the full screen. */
  onFill?: () => void;
  onFull?: () => void;
  /** Told width over height. */
  onShape: (shape: number) => void;
  onMenu: (x: number, y: number) => void;
}

/** The screen that somebody in the call shares. */
export function SharedScreen({ sharer, fills, onFill, onFull, onShape, onMenu }: Props) {
  const label = useScreenLabel(sharer);
  const tellShape = useCallback(
    (width: number, height: number) => onShape(width / height),
    [onShape],
  );
  return (
    <figure
      aria-label={label}
      className={styles.screen}
      data-full={SCREEN}
      onContextMenu={menuAt(onMenu)}
    >
      <SharedPicture sharer={sharer} onShape={tellShape} />
      <PictureTag text={label} />
      <ButtonsOver>
        {onFill && (
          <RoundButton
            aria-label={fills ? "Show everyone beside the screen" : "Make the screen fill the call"}
            aria-pressed={fills}
            title={fills ? "Show everyone beside it" : "Fill the call"}
            onClick={onFill}
          >
            <ListPinIcon size={18} />
          </RoundButton>
        )}
        {onFull && (
          <RoundButton aria-label={`Full screen ${label}`} title="Full screen" onClick={onFull}>
            <FullscreenIcon size={18} />
          </RoundButton>
        )}
      </ButtonsOver>
    </figure>
  );
}

/** The shared screen among the small tiles. A press makes it large. */
export function ScreenThumbnail({ sharer, onShow }: { sharer: string; onShow: () => void }) {
  const label = useScreenLabel(sharer);
  return (
    <button
      type="button"
      aria-label={`Show ${label} big`}
      title="Show the shared screen"
      className={styles.thumbnail}
      data-small
      onClick={onShow}
    >
      <SharedPicture sharer={sharer} />
      <PictureTag text={label} />
    </button>
  );
}
