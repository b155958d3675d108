import { useState } from "react";
import { IconButton } from "../../../foundation/controls/IconButton";
import { loadAhead, useLoaded } from "../../../foundation/useLoaded";
import { keepFocus } from "../../basics/keepFocus";
import { useChatState } from "../../conversation/chat";
import { useComposer } from "../context";
import { GifIcon } from "../icons";

const loadPicker = () => import("../../gifs/GifPicker");
// The time it takes to press the button is enough.
const prepare = () => void loadAhead(loadPicker);

export function GifButton() {
  const { extras } = useComposer();
  const inTrail = useChatState(({ threadMode }) => threadMode !== undefined);
  const [anchor, setAnchor] = useState<Element | null>(null);
  const { GifPicker } = useLoaded(loadPicker, anchor !== null);
  if (inTrail) return null;

  const close = () => setAnchor(null);
  const sendOnce =
    <Picked,>(send: (picked: Picked) => void) =>
    (picked: Picked) => {
      close();
      send(picked);
    };

  return (
    <>
      <IconButton
        label="GIF"
        title="Send a GIF"
        aria-haspopup="dialog"
        aria-expanded={anchor !== null}
        onPointerEnter={prepare}
        onFocus={prepare}
        onMouseDown={keepFocus}
        onClick={({ currentTarget }) => setAnchor(anchor ? null : currentTarget)}
      >
        <GifIcon />
      </IconButton>
      {anchor && GifPicker && (
        <GifPicker
          anchor={anchor}
          onPick={sendOnce(extras.sendGif)}
          onPickSticker={sendOnce(extras.sendSticker)}
          onPickCxSticker={sendOnce(extras.sendCxSticker)}
          onClose={close}
        />
      )}
    </>
  );
}
