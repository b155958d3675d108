import { type SubmitEvent, useId, useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { nimbro } from "../../../foundation/bridge";
import { Button } from "../../../foundation/controls/Button";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { Field } from "../../../foundation/controls/Field";
import { Hinted } from "../../../foundation/controls/Hint";
import { Dialog, DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import heads from "../../../foundation/look/groupHead.module.css";
import type { Photo } from "../../../foundation/photos/readPhoto";
import { showToast } from "../../../foundation/toast";
import { useConstellation, useHere } from "../../basics/here";
import { baseOf, EMOJI, type Kind, STICKER } from "./kinds";
import { listings } from "./listing";
import styles from "./NewPicture.module.css";

interface Props {
  kind: Kind;
  picture: Photo;
  onClose: () => void;
}

/** Gives a picture its name before it is added. */
export function NewPicture({ kind, picture, onClose }: Props) {
  const { constellationId } = useHere();
  const place = useConstellation((detail) => detail.name);
  const titleId = useId();
  const { data, type, src, name: fileName = "" } = picture;
  const [proposed] = useState(() => kind.proposed(baseOf(fileName)));
  const [name, setName] = useState(proposed);
  const [outside, setOutside] = useState(true);
  const [cutout, setCutout] = useState(false);
  const [busy, run] = useBusy();
  const sent = kind.nameOf(name);

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    if (sent === undefined) return;
    void run(async (isWanted) => {
      const { upload, load } = listings.of(constellationId);
      const options = { kind: kind.kind, name: sent, outside, cutout };
      const call = nimbro.constellations.addEmoji(constellationId, data, type, options);
      const answer = await upload(call, showToast);
      if (!answer?.ok) return;
      void load();
      if (isWanted()) onClose();
    });
  }

  return (
    <Dialog aria-labelledby={titleId} onClose={onClose}>
      <DialogTitle id={titleId}>{kind.title}</DialogTitle>
      <form className={styles.form} onSubmit={submit}>
        <div className={styles.preview} data-kind={kind.kind}>
          <img src={src} alt="" draggable={false} />
          {kind === EMOJI && (
            <div>
              <h3 className={heads.groupHead}>Preview in a message</h3>
              <p>
                gg everyone <img src={src} alt="" draggable={false} />
              </p>
            </div>
          )}
        </div>
        <Hinted error={kind === EMOJI && name && !sent ? "2–32 letters, numbers or _." : undefined}>
          {(marks) => (
            <Field
              {...marks}
              label={<span className={heads.groupHead}>NAME</span>}
              data-autofocus
              data-written={name !== proposed}
              autoComplete="off"
              spellCheck={false}
              maxLength={kind.fieldMax}
              readOnly={busy}
              value={kind.shown(name)}
              onChange={(typed) => setName(kind.typed(typed, name))}
            />
          )}
        </Hinted>
        <Checkbox checked={outside} disabled={busy} onChange={setOutside}>
          <span>
            <EmojiText text={`Members can use it outside ${place}`} />
          </span>
        </Checkbox>
        {kind === STICKER && type !== "image/gif" && (
          <Checkbox checked={cutout} disabled={busy} onChange={setCutout}>
            Cut out the background (for photos)
          </Checkbox>
        )}
        <DialogActions>
          <Button look="quiet" onClick={onClose}>
            Cancel
          </Button>
          <Button type="submit" disabled={busy || sent === undefined} aria-busy={busy}>
            {busy ? "Adding…" : kind.add}
          </Button>
        </DialogActions>
      </form>
    </Dialog>
  );
}
