/*
 * Shows the picture, title and channel behind a link, with words to fall back on where the preview
 * has none. pictureOf lets a thumbnail through only when host and path both fit; otherwise the
 * frame stays empty.
 */
import { useState } from "react";
import { build } from "../../../../bridge/build";
import type { WatchPreview } from "../../../../bridge/records/Watch";
import { WATCH_SITE_NAMES } from "../../../../bridge/watchSites";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import type { WatchLink } from "../links";
import styles from "./LinkPreview.module.css";

/**
 * Anchored at both ends, so a query string after .jpg fails too.
 */
const PICTURE_PATH = /^\/vi\/[\w-]{11}\/\w+\.jpg$/;

/** Pictures come from one host alone. */
export function pictureOf(preview: WatchPreview | null): string | null {
  const url = preview?.thumbnailUrl;
  const host = `https://${build.videoPictureHost}`;
  return url?.startsWith(`${host}/`) && PICTURE_PATH.test(url.slice(host.length)) ? url : null;
}

interface Props {
  link: WatchLink;
  preview: WatchPreview | null;
  isLooking: boolean;
}

/** The video behind a pasted link. */
export function LinkPreview({ link, preview, isLooking }: Props) {
  // Keeps the address that failed instead of a flag, so the next link's picture gets its own try.
  const [broken, setBroken] = useState<string>();
  const picture = pictureOf(preview);
  const site = WATCH_SITE_NAMES[link.site];
  const title = preview?.title || `${site} video`;
  // Empty while looking, and filter(Boolean) then leaves no stray dot before Live.
  const channel = isLooking ? "" : preview?.channel || site;
  return (
    <div role="status" className={styles.preview}>
      <span className={styles.picture}>
        {picture && picture !== broken && (
          <img src={picture} alt="" draggable={false} onError={() => setBroken(picture)} />
        )}
      </span>
      <p>
        <strong>{isLooking ? "Looking it up…" : <EmojiText text={title} />}</strong>
        <span>
          <EmojiText text={[channel, link.live && "Live"].filter(Boolean).join(" · ")} />
        </span>
      </p>
    </div>
  );
}
