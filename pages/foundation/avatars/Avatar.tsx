import { type CSSProperties, useState } from "react";
import type { PresenceStatus } from "../../../bridge/records/Presence";
import { EmojiText } from "../emoji/EmojiText";
import { avatarUrl } from "../mediaAddresses";
import styles from "./Avatar.module.css";
import { colorsFor, dotSize, initials } from "./faces";
import { StatusDot } from "./StatusDot";

interface Face {
  id: string;
  name: string;
  avatarVersion?: string | null;
  /** The address of one that no account has: it is yet to be saved, or somebody's elsewhere. */
  newPhoto?: string;
}

export interface AvatarLook {
  size?: number;
  status?: PresenceStatus;
  mobile?: boolean;
  /** The colour behind the avatar. */
  ring?: string;
  /** One's own face wears the accent. */
  mine?: boolean;
  className?: string;
}

interface Props extends Face, AvatarLook {}

const MINE = ["var(--glow)", "var(--on-glow)"];

/** A person's circle. It says nothing to a screen reader: the name stands beside it. */
export function Avatar({ size = 44, status, mobile, ring, mine, className = "", ...face }: Props) {
  const [background, color] = mine ? MINE : colorsFor(face.id);
  return (
    <span
      className={`${styles.avatar} ${className}`}
      style={
        {
          width: size,
          height: size,
          "--fill": background,
          color,
          "--initials": `${Math.round(size * 0.34)}px`,
        } as CSSProperties
      }
      aria-hidden="true"
    >
      <AvatarFace {...face} />
      {status && <StatusDot status={status} mobile={mobile} ring={ring} size={dotSize(size)} />}
    </span>
  );
}

/** What fills a circle: the photo, or the initials where there is none or it does not load. */
export function AvatarFace({ id, name, avatarVersion, newPhoto }: Face) {
  const [failed, setFailed] = useState<string>();
  const address = newPhoto ?? (avatarVersion && avatarUrl(id, avatarVersion));
  if (!address || address === failed) {
    return (
      <span>
        <EmojiText text={initials(name)} />
      </span>
    );
  }
  return <RoundPhoto address={address} onError={() => setFailed(address)} />;
}

export function RoundPhoto({ address, onError }: { address: string; onError: () => void }) {
  return <img className={styles.photo} src={address} alt="" draggable={false} onError={onError} />;
}
