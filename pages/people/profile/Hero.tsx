import { useState } from "react";
import type { Profile } from "../../../bridge/records/Profile";
import { Firefly } from "../../foundation/brand/Firefly";
import { Meadow } from "../../foundation/brand/Garden";
import { headerUrl } from "../../foundation/mediaAddresses";
import styles from "./Hero.module.css";

/** Along the top of a card: the person's picture, or a night with fireflies where there is none. */
export function Hero({ id, header }: Pick<Profile, "id" | "header">) {
  const [failed, setFailed] = useState<string>();
  const address = header && headerUrl(id, header.version);
  if (!address || address === failed) return <FireflyNight />;
  return (
    <div className={styles.picture}>
      <img
        src={address}
        alt=""
        draggable={false}
        style={{ objectPosition: `50% ${header.focus}%` }}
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
