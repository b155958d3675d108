import type { Sticker } from "../../../bridge/records/Sticker";

interface Props {
  onPick: (sticker: Sticker) => void;
  /** Without it no constellation's stickers are offered. */
  onPickCx?: (stickerId: string) => void;
}

/** My own stickers, and those of my constellations. */
export function StickerTray(_: Props) {
  return null;
}
