import { useEffect, useState } from "react";
import { useCf, useCfStore } from "../basics/cf";
import { Awaited } from "./Awaited";
import { RollCardOverlay } from "./dice/RollCardOverlay";
import { StatusLine } from "./StatusLine";
import styles from "./TableNews.module.css";

/** For what lies over the table: what nobody should miss of it meanwhile. Of two, the one on top tells it. */
export function TableNews() {
  const cf = useCfStore();
  const [place, setPlace] = useState(1);
  const isCovered = useCf(({ windows }) => windows > place);
  useEffect(() => {
    const count = (change: number) => cf.setState(({ windows }) => ({ windows: windows + change }));
    count(1);
    setPlace(cf.getState().windows);
    return () => count(-1);
  }, [cf]);
  if (isCovered) return null;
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
