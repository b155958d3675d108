/*
 * Draws the top of a card: the header picture if there is an address that loads, else a drawn
 * night scene. `Hero` builds the address from the person's id and the header's version, and
 * `HeaderPicture` takes any address.
 */
import { useState } from "react";
import type { Profile } from "../../../bridge/records/Profile";
import { Firefly } from "../../foundation/brand/Firefly";
import { Meadow } from "../../foundation/brand/Garden";
import { headerUrl } from "../../foundation/mediaAddresses";
import styles from "./Hero.module.css";

/** Along the top of a card: the person's picture, or a night with fireflies where there is none. */
export const Hero = ({ id, header }: Pick<Profile, "id" | "header">) => (
  <HeaderPicture address={header && headerUrl(id, header.version)} focus={header?.focus} />
);

interface PictureProps {
  address: string | null | undefined;
  /**
   * Height in percent for `object-position`: 0 lines up the top edges, 100 the bottom ones.
   * Sideways it stays centred.
   */
  focus: number | undefined;
}

export function HeaderPicture({ address, focus }: PictureProps) {
  // Holds the address that failed rather than a flag, so a different address gets its own try
  // without a reset.
  const [failed, setFailed] = useState<string>();
  if (!address || address === failed) return <FireflyNight />;
  return (
    <div className={styles.picture}>
      <img
        src={address}
        alt=""
        draggable={false}
        style={{ objectPosition: `50% ${focus}%` }}
        onError={() => setFailed(address)}
      />
    </div>
  );
}

const FireflyNight = () => (
  <div className={styles.sky}>
    <Meadow />
    <i className={styles.spark} />
    <i className={styles.spark} />
    <span className={styles.near}>
      <Firefly width={52} glowing />
    </span>
    <span className={styles.far}>
      <Firefly width={26} glowing />
    </span>
  </div>
);
