/*
 * Lets somebody pick or remove the icon or the banner, with no draft and no save button.
 * `PhotoPicker` reads the file and hands its bytes to `upload`, while the remove link calls
 * `takeAway`; both look up their request by `place` and send it through `changePicture`. A caller
 * may pass a picture as `children`, which gets the same `open` function as the pick button.
 */
import { type ReactNode, useRef } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { PhotoPicker } from "../../../foundation/photos/PhotoPicker";
import { type PhotoBytes, photoReader } from "../../../foundation/photos/readPhoto";
import { showToast } from "../../../foundation/toast";
import { api } from "../../basics/client";
import { changePicture } from "../../basics/detailChanges";
import { useHere } from "../../basics/here";
import { adminApi } from "../basics/adminApi";
import styles from "./overview.module.css";

const WONT_DO = "Pick a JPG, PNG, WebP or GIF picture up to 8 MB.";
/**
 * Both refusals carry the same sentence, since it names the allowed types and the size limit
 * together.
 */
const readPicture = photoReader({ wrongType: WONT_DO, tooBig: WONT_DO });

/**
 * The keys are also what `changePicture` is told as its place. Each `put` must take the id, the
 * bytes and the type in that order, and each `remove` the id alone.
 */
const WAYS = {
  icon: { put: api.setIcon, remove: adminApi.removeIcon },
  banner: { put: adminApi.setBanner, remove: adminApi.removeBanner },
};

interface Props {
  place: keyof typeof WAYS;
  pickLabel: string;
  /** Absent while there is nothing to remove. */
  removeLabel: string | null;
  /** The picture itself, which may lead to the file picker too. */
  children?: (open: () => void) => ReactNode;
}

/** Changes the icon or the banner at once. */
export function PictureButtons({ place, pickLabel, removeLabel, children }: Props) {
  const { constellationId } = useHere();
  const picker = useRef<HTMLButtonElement>(null);
  const [, once] = useBusy();
  const { put, remove } = WAYS[place];

  const upload = ({ data, type }: PhotoBytes) =>
    void changePicture(constellationId, place, () => put(constellationId, data, type));

  // Focus has to move before the request: once the picture is gone the caller passes no
  // `removeLabel`, the link unmounts, and focus on it would be lost.
  function takeAway(): void {
    // The button goes with the picture.
    picker.current?.focus();
    void once(() => changePicture(constellationId, place, () => remove(constellationId)));
  }

  return (
    <PhotoPicker
      whole
      readFile={readPicture}
      onPick={upload}
      onError={(problem) => problem && showToast(problem)}
    >
      {(open) => (
        <>
          {children?.(open)}
          <div className={styles.buttons}>
            <Button ref={picker} small look="quiet" onClick={open}>
              {pickLabel}
            </Button>
            {removeLabel && <LinkButton onClick={takeAway}>{removeLabel}</LinkButton>}
          </div>
        </>
      )}
    </PhotoPicker>
  );
}
