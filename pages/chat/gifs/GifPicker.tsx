import { type KeyboardEvent, useState } from "react";
import type { Gif } from "../../../bridge/records/Gif";
import type { Sticker } from "../../../bridge/records/Sticker";
import { ARROW_STEPS } from "../../foundation/arrowSteps";
import { Popover } from "../../foundation/layers/Popover";
import { StickerTray } from "../stickers/StickerTray";
import styles from "./GifPicker.module.css";
import { GifSearch } from "./GifSearch";

const TABS = ["GIFs", "Stickers"] as const;

interface Props {
  anchor: Element;
  onPick: (gif: Gif) => void;
  onPickSticker: (sticker: Sticker) => void;
  onPickCxSticker: (stickerId: string) => void;
  onClose: () => void;
}

/** GIFs of an outside service, and stickers. Whoever opened it closes it after a pick. */
export function GifPicker({ anchor, onPick, onPickSticker, onPickCxSticker, onClose }: Props) {
  const [open, setOpen] = useState<(typeof TABS)[number]>("GIFs");

  function onKeyDown({ key, currentTarget }: KeyboardEvent): void {
    if (!ARROW_STEPS.has(key)) return;
    // Of two, either way leads to the other.
    const other = open === "GIFs" ? "Stickers" : "GIFs";
    setOpen(other);
    currentTarget.querySelectorAll("button")[TABS.indexOf(other)]?.focus();
  }

  return (
    <Popover
      at={anchor}
      side="above"
      align="end"
      label="Send a GIF"
      className={styles.picker}
      onClose={onClose}
    >
      <div
        role="tablist"
        aria-label="GIFs or stickers"
        className={styles.tabs}
        onKeyDown={onKeyDown}
      >
        {TABS.map((tab) => (
          <button
            key={tab}
            type="button"
            role="tab"
            aria-selected={tab === open}
            tabIndex={tab === open ? 0 : -1}
            onClick={() => setOpen(tab)}
          >
            {tab}
          </button>
        ))}
      </div>
      <div role="tabpanel" aria-label={open} className={styles.panel}>
        {/* Kept while the stickers show, with its words and where it was scrolled to. */}
        <div hidden={open !== "GIFs"}>
          <GifSearch onPick={onPick} />
        </div>
        {open === "Stickers" && <StickerTray onPick={onPickSticker} onPickCx={onPickCxSticker} />}
      </div>
    </Popover>
  );
}
