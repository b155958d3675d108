/*
 * A popover with two tabs, one for searching GIFs and one for stickers. The open tab is the state
 * kept here; picks go straight to the caller's handlers. The GIF search stays mounted and is
 * merely hidden, while the sticker tray is mounted anew whenever its tab opens.
 */
import { useId, useState } from "react";
import type { Gif } from "../../../bridge/records/Gif";
import type { Sticker } from "../../../bridge/records/Sticker";
import { TabBar } from "../../foundation/controls/TabBar";
import { Popover } from "../../foundation/layers/Popover";
import { StickerTray } from "../stickers/StickerTray";
import styles from "./GifPicker.module.css";
import { GifSearch } from "./GifSearch";

/**
 * Which tab is open is decided by comparing with these very objects, so they live outside the
 * component. A copy with the same id would match neither panel.
 */
const GIFS = { id: "gifs", label: "GIFs" };
const STICKERS = { id: "stickers", label: "Stickers" };
const TABS = [GIFS, STICKERS];

interface Props {
  anchor: Element;
  onPick: (gif: Gif) => void;
  onPickSticker: (sticker: Sticker) => void;
  onPickCxSticker: (stickerId: string) => void;
  onClose: () => void;
}

/** GIFs of an outside service, and stickers. Whoever opened it closes it after a pick. */
export function GifPicker({ anchor, onPick, onPickSticker, onPickCxSticker, onClose }: Props) {
  const panelId = useId();
  const [open, setOpen] = useState(GIFS);
  return (
    <Popover
      at={anchor}
      side="above"
      align="end"
      gap={8}
      label="Send a GIF"
      className={styles.picker}
      onClose={onClose}
    >
      <TabBar label="GIFs or stickers" tabs={TABS} open={open} panelId={panelId} onOpen={setOpen} />
      <div id={panelId} role="tabpanel" aria-label={open.label} className={styles.panel}>
        {/* Kept while the stickers show, with its words and where it was scrolled to. */}
        <div hidden={open !== GIFS}>
          <GifSearch onPick={onPick} />
        </div>
        {open === STICKERS && <StickerTray onPick={onPickSticker} onPickCx={onPickCxSticker} />}
      </div>
    </Popover>
  );
}
