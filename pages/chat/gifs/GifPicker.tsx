import type { Gif } from "../../../bridge/records/Gif";
import type { Sticker } from "../../../bridge/records/Sticker";
import { Popover } from "../../foundation/layers/Popover";
import { StickerTray } from "../stickers/StickerTray";

interface Props {
  anchor: Element;
  onPick: (gif: Gif) => void;
  onPickSticker: (sticker: Sticker) => void;
  onPickCxSticker: (stickerId: string) => void;
  onClose: () => void;
}

/** GIFs of an outside service, and stickers. Whoever opened it closes it after a pick. */
export function GifPicker({ anchor, onPickSticker, onPickCxSticker, onClose }: Props) {
  return (
    <Popover at={anchor} side="above" align="end" label="Send a GIF" onClose={onClose}>
      <StickerTray onPick={onPickSticker} onPickCx={onPickCxSticker} />
    </Popover>
  );
}
