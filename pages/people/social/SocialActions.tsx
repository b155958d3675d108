import { useState } from "react";
import { useLoaded } from "../../foundation/useLoaded";
import { HangControl } from "./HangControl";
import { LiveControl } from "./LiveControl";
import styles from "./SocialActions.module.css";

const loadHangDialog = () => import("./HangDialog");

interface Props {
  onGoLive: () => void;
  onManageLive: () => void;
}

/** What I can tell and show my friends just now. */
export function SocialActions({ onGoLive, onManageLive }: Props) {
  const [telling, setTelling] = useState(false);
  const { HangDialog } = useLoaded(loadHangDialog, telling);
  return (
    <div className={styles.actions}>
      <HangControl onStart={() => setTelling(true)} />
      <LiveControl onStart={onGoLive} onManage={onManageLive} />
      {telling && HangDialog && <HangDialog onClose={() => setTelling(false)} />}
    </div>
  );
}
