import { type CSSProperties, memo, type RefObject, useEffect } from "react";
import type { PanZoom } from "../../../basics/map/panZoom";
import styles from "./BlowMarks.module.css";
import { type Blow, motionsOf, popsOf, shotOf } from "./blows";
import { Projectile } from "./Projectile";
import { useWordSize } from "./useWordSize";

interface Props {
  blows: readonly Blow[];
  /** In which the tokens stand. */
  box: RefObject<HTMLElement | null>;
  panZoom: PanZoom;
}

export function BlowMarks({ blows, box, panZoom }: Props) {
  const ref = useWordSize(panZoom, 26);
  return (
    <g ref={ref}>
      {blows.map((blow) => (
        <BlowMark key={blow.id} blow={blow} box={box} />
      ))}
    </g>
  );
}

/**
 * Begins when it is drawn first, and runs by itself: nothing is drawn again for it. What has ended is out
 * of sight, and goes when the table forgets the attack.
 */
const BlowMark = memo(function BlowMark({ blow, box }: { blow: Blow } & Pick<Props, "box">) {
  useEffect(() => {
    const animations = motionsOf(blow).flatMap(([tokenId, motions]) => {
      const token = tokenId && `[data-token="${CSS.escape(tokenId)}"] > g`;
      const element = token && box.current?.querySelector(token);
      return element ? motions.map((motion) => element.animate(...motion)) : [];
    });
    return () => {
      for (const animation of animations) animation.cancel();
    };
  }, [blow, box]);

  const shot = shotOf(blow);
  return (
    <>
      {shot && <Projectile shot={shot} />}
      {popsOf(blow).map(({ text, delay, color, isBig }) => {
        const look: CSSProperties = { fill: color, animationDelay: `${delay}ms` };
        return (
          <text key={text} {...blow.top} className={styles.pop} data-big={isBig} style={look}>
            {text}
          </text>
        );
      })}
    </>
  );
});
