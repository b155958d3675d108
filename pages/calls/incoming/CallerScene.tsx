import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Meadow } from "../../foundation/brand/Garden";
import styles from "./CallerScene.module.css";

/** Who calls, as the light over a garden. */
export const CallerScene = ({ caller }: { caller: User }) => (
  <div className={styles.scene} aria-hidden="true">
    <div className={styles.hills}>
      <Meadow />
    </div>
    <div className={styles.face}>
      <span className={styles.ring} />
      <span className={styles.ring} />
      <Avatar
        id={caller.id}
        name={caller.displayName}
        avatarVersion={caller.avatarVersion}
        size={104}
      />
    </div>
  </div>
);
