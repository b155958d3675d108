import { MicOffIcon } from "../../../foundation/icons/calls";
import { Keys } from "../Keys";
import styles from "./ClosedLook.module.css";

export const MutedPill = ({ muteKey }: { muteKey: string | null }) => (
  <p className={styles.muted}>
    <MicOffIcon size={16} />
    <span>
      You're muted
      {muteKey && (
        <>
          {" · "}
          <Keys keys={muteKey} />
        </>
      )}
    </span>
  </p>
);
