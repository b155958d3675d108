import type { ComponentProps, ReactNode } from "react";
import { ListPinIcon } from "../../chat/basics/ListPinIcon";
import { ExitFullscreenIcon, FullFrameIcon, FullscreenIcon } from "../../foundation/icons/layouts";
import styles from "./TileButtons.module.css";

export interface TileActions {
  /** Not in a call of two. */
  pin?: { pinned: boolean; onPin: () => void };
  /** In a call of two whose people are side by side. */
  onFrame?: () => void;
  /** Whether this tile fills the screen. */
  full: boolean;
  onFull: () => void;
}

export const RoundButton = (button: ComponentProps<"button">) => (
  <button type="button" className={styles.button} {...button} />
);

/** They show while the pointer or the focus is in the tile around them. */
export const ButtonsOver = ({ children }: { children: ReactNode }) => (
  <div className={styles.buttons}>{children}</div>
);

export function TileButtons({ label, actions }: { label: string; actions: TileActions }) {
  const { pin, onFrame, full, onFull } = actions;
  return (
    <ButtonsOver>
      {onFrame && (
        <RoundButton aria-label={`Full frame ${label}`} title="Full frame" onClick={onFrame}>
          <FullFrameIcon size={18} />
        </RoundButton>
      )}
      {pin && (
        <RoundButton
          aria-label={`${pin.pinned ? "Unpin" : "Pin"} ${label}`}
          aria-pressed={pin.pinned}
          title={pin.pinned ? "Unpin" : "Pin (make them big)"}
          onClick={pin.onPin}
        >
          <ListPinIcon size={18} />
        </RoundButton>
      )}
      <RoundButton
        aria-label={full ? "Exit full screen" : `Full screen ${label}`}
        title={full ? "Exit full screen (Esc)" : "Full screen"}
        onClick={onFull}
      >
        {full ? <ExitFullscreenIcon size={18} /> : <FullscreenIcon size={18} />}
      </RoundButton>
    </ButtonsOver>
  );
}
