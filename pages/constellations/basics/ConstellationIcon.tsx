import { type CSSProperties, useState } from "react";
import { RoundPhoto } from "../../foundation/avatars/Avatar";
import styles from "../../foundation/avatars/Avatar.module.css";
import { initials, PALETTE } from "../../foundation/avatars/faces";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { constellationIconUrl } from "../../foundation/mediaAddresses";

const [EMBER, LAGOON, GREEN, VIOLET, RED] = PALETTE;
const COLORS = new Map<string, readonly [fill: string, text: string]>([
  ["lagoon", LAGOON],
  ["green", GREEN],
  ["violet", VIOLET],
  ["red", RED],
]);

interface Props {
  id: string;
  name: string;
  color: string;
  iconVersion: string | null;
  size: number;
}

/** Its picture, or the initials of its first two words where there is none or it does not load. */
export function ConstellationIcon({ id, name, color, iconVersion, size }: Props) {
  const [failed, setFailed] = useState<string>();
  const address = iconVersion && constellationIconUrl(id, iconVersion);
  const [fill, text] = COLORS.get(color) ?? EMBER;
  const style = {
    width: size,
    height: size,
    color: text,
    "--fill": fill,
    "--initials": `${size / 3}px`,
  };
  return (
    <span className={styles.avatar} style={style as CSSProperties} aria-hidden="true">
      {address && address !== failed ? (
        <RoundPhoto address={address} onError={() => setFailed(address)} />
      ) : (
        <span>
          <EmojiText text={initials(name.trim().split(/\s+/, 2).join(" "))} />
        </span>
      )}
    </span>
  );
}
