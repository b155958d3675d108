import { type CSSProperties, useState } from "react";
import avatar from "../../foundation/avatars/Avatar.module.css";
import { placeInitials } from "../../foundation/avatars/faces";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { constellationIconUrl } from "../../foundation/mediaAddresses";
import styles from "./ConstellationIcon.module.css";
import { iconColorsOf } from "./colors";

interface Props {
  id: string;
  name: string;
  color: string;
  iconVersion: string | null;
  size: number;
  /** Of the letters and what they stand on, where those are not its own. */
  colors?: readonly [fill: string, text: string];
}

/** Its picture, or the initials of its first two words where there is none or it does not load. */
export function ConstellationIcon(props: Props) {
  const { id, name, color, iconVersion, size, colors = iconColorsOf(color) } = props;
  const [failed, setFailed] = useState<string>();
  const address = iconVersion && constellationIconUrl(id, iconVersion);
  const [fill, text] = colors;
  const style = {
    width: size,
    height: size,
    color: text,
    "--fill": fill,
    "--initials": `${Math.round(size * 0.36)}px`,
  };
  return (
    <span
      className={`${avatar.avatar} ${styles.icon}`}
      style={style as CSSProperties}
      aria-hidden="true"
    >
      {address && address !== failed ? (
        <img
          className={styles.picture}
          src={address}
          alt=""
          draggable={false}
          onError={() => setFailed(address)}
        />
      ) : (
        <span>
          <EmojiText text={placeInitials(name)} />
        </span>
      )}
    </span>
  );
}
