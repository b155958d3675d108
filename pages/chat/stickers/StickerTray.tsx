import { type ChangeEvent, type MouseEvent, useRef } from "react";
import type { Sticker } from "../../../bridge/records/Sticker";
import { Dots } from "../../foundation/controls/Dots";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { CloseIcon, PlusIcon } from "../../foundation/icons/editing";
import { mediaUrl } from "../../foundation/mediaAddresses";
import { useFocusBack } from "../../foundation/useFocusBack";
import { LAZY } from "../attachments/pictures";
import { SharedStickers } from "./SharedStickers";
import styles from "./StickerTray.module.css";
import { useMyStickers } from "./useMyStickers";

interface Props {
  onPick: (sticker: Sticker) => void;
  /** Without it no constellation's stickers are offered. */
  onPickCx?: (stickerId: string) => void;
}

/** My own stickers, and those of my constellations. */
export function StickerTray({ onPick, onPickCx }: Props) {
  const { stickers, isListed, problem, isMaking, make, remove } = useMyStickers();

  function removePressed({ currentTarget: button }: MouseEvent, { id }: Sticker): void {
    const own = button.parentElement;
    // The focus must not go with the button, nor to another one: a second press would send.
    const beside = own?.nextElementSibling ?? own?.previousElementSibling;
    if (beside instanceof HTMLElement) beside.focus({ preventScroll: true });
    remove(id);
  }
  return (
    <div className={styles.tray}>
      <p className={styles.hint}>Turn any photo into a sticker: Nimbro cuts out what's in front.</p>
      {problem && (
        <p role="alert" className={styles.problem}>
          <EmojiText text={problem} />
        </p>
      )}
      <div className={styles.grid}>
        <MakeButton busy={isMaking} onPhoto={make} />
        {stickers.map((sticker) => (
          <div key={sticker.id} className={styles.own} tabIndex={-1}>
            <button
              type="button"
              className={styles.sticker}
              aria-label="Send sticker"
              title="Send"
              onClick={() => onPick(sticker)}
            >
              <img {...LAZY} src={mediaUrl("stickers", sticker.id)} alt="" />
            </button>
            <button
              type="button"
              className={styles.remove}
              aria-label="Delete sticker"
              title="Delete from your stickers"
              onClick={(event) => removePressed(event, sticker)}
            >
              <CloseIcon size={12} />
            </button>
          </div>
        ))}
      </div>
      {isListed && stickers.length === 0 && !isMaking && (
        <p className={styles.hint}>Your stickers show up here.</p>
      )}
      {onPickCx && <SharedStickers onPick={onPickCx} />}
    </div>
  );
}

function MakeButton({ busy, onPhoto }: { busy: boolean; onPhoto: (photo: File) => void }) {
  const button = useFocusBack(busy);
  const chooser = useRef<HTMLInputElement>(null);

  function onChosen({ currentTarget: input }: ChangeEvent<HTMLInputElement>): void {
    const [photo] = input.files ?? [];
    // Else the same file could not be chosen again.
    input.value = "";
    if (photo) onPhoto(photo);
  }

  return (
    <>
      <input ref={chooser} type="file" accept="image/*" hidden onChange={onChosen} />
      <button
        ref={button}
        type="button"
        className={styles.make}
        disabled={busy}
        aria-busy={busy}
        onClick={() => chooser.current?.click()}
      >
        {busy ? <Dots /> : <PlusIcon size={22} />}
        {busy ? "Cutting it out…" : "Make a sticker"}
      </button>
    </>
  );
}
