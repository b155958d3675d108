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
  /** In one colour, for lists, where many stand together. */
  flat?: boolean;
}

/** A game's cover, or initials on colours of its own where there is none or it does not load. */
export function GameArt({ name, cover, size = 48, flat }: Props) {
  const [failed, setFailed] = useState<string>();
  const [fill, color] = colorsFor(name);
  const shown = cover && cover !== failed ? cover : null;
  const background =
    flat || shown
      ? fill
      : `linear-gradient(160deg, ${fill}, color-mix(in srgb, ${fill}, white 55%))`;
  return (
    <span
      className={styles.art}
      style={{ width: size, fontSize: size / 2.6, background, color }}
      aria-hidden="true"
    >
      {shown ? (
        <img
          src={gameCoverUrl(shown)}
          alt=""
          loading="lazy"
          draggable={false}
          onError={() => setFailed(shown)}
        />
      ) : (
        coverInitials(name)
      )}
    </span>
  );
}
