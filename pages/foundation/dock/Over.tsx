import type { ComponentProps, CSSProperties } from "react";
import styles from "./Over.module.css";

interface Props extends ComponentProps<"div"> {
  /** In pixels. */
  width: number;
  /** Without one it is as high as what it holds. */
  height?: CSSProperties["height"];
  /** It stands beside another one, and not over its item. */
  isBeside?: boolean;
}

/** What an item of the dock has opened. Its place comes with the style of `atItem`. */
export const Over = ({ width, height, isBeside, className = "", style, ...box }: Props) => (
  <>
    {!isBeside && <span className={styles.tail} style={style} />}
    <div
      tabIndex={-1}
      className={`menu ${styles.panel} ${className}`}
      data-beside={isBeside}
      style={{ ...style, "--width": `${width}px`, height } as CSSProperties}
      {...box}
    />
  </>
);
