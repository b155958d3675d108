import { useEffect } from "react";
import { useCfStore } from "../basics/cf";
import { Awaited } from "./Awaited";
import { RollCardOverlay } from "./dice/RollCardOverlay";
import { StatusLine } from "./StatusLine";
import styles from "./TableNews.module.css";

/** For what lies over the table: what nobody should miss of it meanwhile. */
export function TableNews() {
  const cf = useCfStore();
  useEffect(() => {
    const count = (change: number) => cf.setState(({ windows }) => ({ windows: windows + change }));
    count(1);
    return () => count(-1);
  }, [cf]);
  return (
    <>
      <div className={styles.news}>
        <Awaited />
        <div className={styles.roll}>
          <RollCardOverlay />
        </div>
      </div>
      <div className={styles.status}>
        <StatusLine />
      </div>
    </>
  );
}
