import { type CSSProperties, useLayoutEffect, useRef } from "react";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { OverPage } from "../../../foundation/layers/OverPage";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { stripColorsOf } from "../../basics/colors";
import styles from "./Swirl.module.css";

const DUST = [1, 2, 3];

interface Props {
  card: ConstellationCard;
  folderId: string;
}

/** A constellation is drawn into its folder. It lies over the page: the strip would cut it off. */
export function Swirl({ card, folderId }: Props) {
  const centre = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const head = document.querySelector(`button[data-rail="${CSS.escape(folderId)}"]`);
    if (!head || !centre.current) return;
    const { left, top, width, height } = head.getBoundingClientRect();
    Object.assign(centre.current.style, {
      display: "grid",
      left: `${left + width / 2}px`,
      top: `${top + height / 2}px`,
    });
  }, [folderId]);
  return (
    <OverPage>
      <div ref={centre} className={styles.centre} aria-hidden="true">
        <span className={styles.disk} />
        <span className={styles.flash} />
        {DUST.map((speck) => (
          <span
            key={speck}
            className={styles.dust}
            style={{ "--delay": `${speck * 80}ms` } as CSSProperties}
          />
        ))}
        <span className={styles.falling}>
          <ConstellationIcon {...card} size={44} colors={stripColorsOf(card.color)} />
        </span>
      </div>
    </OverPage>
  );
}
