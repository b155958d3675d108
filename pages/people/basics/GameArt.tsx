import { useState } from "react";
import { colorsFor } from "../../foundation/avatars/faces";
import { gameCoverUrl } from "../../foundation/mediaAddresses";
import styles from "./GameArt.module.css";
import { coverInitials } from "./gameNames";

interface Props {
  name: string;
  /** The id of its picture. */
  cover: string | null | undefined;
  /** Its width; covers are three by four. */
  size?: number;
}

/** A game's cover, or initials on colours of its own where there is none or it does not load. */
export function GameArt({ name, cover, size = 48 }: Props) {
  const [failed, setFailed] = useState<string>();
  const [fill, color] = colorsFor(name);
  const background = `linear-gradient(160deg, ${fill}, color-mix(in srgb, ${fill} 45%, white))`;
  return (
    <span
      className={styles.art}
      style={{ width: size, aspectRatio: "3 / 4", fontSize: size / 2.6, background, color }}
      aria-hidden="true"
    >
      {cover && cover !== failed ? (
        <img
          src={gameCoverUrl(cover)}
          alt=""
          loading="lazy"
          draggable={false}
          onError={() => setFailed(cover)}
        />
      ) : (
        coverInitials(name)
      )}
    </span>
  );
}
