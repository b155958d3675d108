/*
 * Draws the row of small pictures under the photo and keeps the shown one in its middle. The outer
 * component waits for a first paint, then mounts a memoized strip, so zooming, which draws the
 * viewer again, leaves the strip alone while its props are the same. A press reports the photo's
 * id upwards; the new shownId comes back as a prop and moves both scroll and focus.
 */
import { memo, useEffect, useRef, useState } from "react";
import { prefersLessMotion } from "../../foundation/motion/lessMotion";
import { useAfterChange } from "../../foundation/useAfterChange";
import { LAZY } from "../attachments/pictures";
import { photoUrl } from "../basics/attachmentAddresses";
import { useChat } from "../conversation/chat";
import { afterPaint } from "../conversation/list/afterPaint";
import type { ViewerPhoto } from "./photos";
import styles from "./Thumbnails.module.css";

interface Props {
  photos: readonly ViewerPhoto[];
  shownId: string;
  onShow: (photoId: string) => void;
}

/**
 * "nearest" keeps the scroll from moving anything up or down when the strip is in full view
 * already.
 */
const MIDDLE = { block: "nearest", inline: "center" } as const;

/** Asking for so many pictures would hold up the photo itself, so they come a frame later. */
export function Thumbnails(props: Props) {
  const [isDue, setDue] = useState(false);
  useEffect(() => afterPaint(() => setDue(true)), []);
  return <div className={styles.place}>{isDue && <Strip {...props} />}</div>;
}

/** Tab stops at the shown photo alone. */
const Strip = memo(function Strip({ photos, shownId, onShow }: Props) {
  const { conversationId } = useChat();
  const strip = useRef<HTMLUListElement>(null);
  const shown = useRef<HTMLButtonElement>(null);

  // Opens where the photo is; from then on it moves there.
  useAfterChange(shownId, (isFirst) => {
    // A jump at the first run, since there is no earlier place to glide from.
    const behavior = isFirst || prefersLessMotion() ? "instant" : "smooth";
    shown.current?.scrollIntoView({ ...MIDDLE, behavior });
    // Focus follows when it is in the strip already. Paging from elsewhere, as with the arrows,
    // must not pull it in here.
    if (strip.current?.contains(document.activeElement)) {
      shown.current?.focus({ preventScroll: true });
    }
  });

  return (
    <ul ref={strip} className={styles.strip} aria-label="All photos">
      {photos.map(({ photo: { id } }, index) => (
        <li key={id}>
          <button
            ref={id === shownId ? shown : null}
            type="button"
            aria-label={`Photo ${index + 1} of ${photos.length}`}
            aria-current={id === shownId}
            tabIndex={id === shownId ? 0 : -1}
            onClick={() => onShow(id)}
          >
            <Picture src={photoUrl(conversationId, id, "preview")} />
          </button>
        </li>
      ))}
    </ul>
  );
});

function Picture({ src }: { src: string }) {
  // Kept per photo through the key of its list item. A broken picture draws nothing, but its
  // button stays and can still be pressed.
  const [isBroken, setBroken] = useState(false);
  return !isBroken && <img {...LAZY} src={src} alt="" onError={() => setBroken(true)} />;
}
