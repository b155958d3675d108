import type { ReactNode } from "react";

export interface IconProps {
  /** In pixels. */
  size?: number;
  /** In the units of the 24 × 24 box. */
  strokeWidth?: number;
}

/** Nothing to cut off: each clip would have to be painted by itself, in every row of a list. */
const UNCLIPPED = { overflow: "visible" };

/** Outlines in the colour of the text around them. The button or label carries the meaning. */
export function IconFrame({
  size = 20,
  strokeWidth = 1.8,
  children,
}: IconProps & { children: ReactNode }) {
  return (
    <svg
      viewBox="0 0 24 24"
      width={size}
      height={size}
      fill="none"
      stroke="currentColor"
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden="true"
      {...UNCLIPPED}
    >
      {children}
    </svg>
  );
}

/** An icon from its outline and its own defaults, over which a caller's values win. */
/* @__NO_SIDE_EFFECTS__ */
export const icon =
  (outline: ReactNode, own: IconProps = {}) =>
  ({ size = own.size, strokeWidth = own.strokeWidth }: IconProps) => (
    <IconFrame size={size} strokeWidth={strokeWidth}>
      {outline}
    </IconFrame>
  );

/** Solid shapes in the colour of the text around them. */
export function FilledFrame({ size, children }: { size: number; children: ReactNode }) {
  return (
    <svg
      viewBox="0 0 24 24"
      width={size}
      height={size}
      fill="currentColor"
      aria-hidden="true"
      {...UNCLIPPED}
    >
      {children}
    </svg>
  );
}

/* @__NO_SIDE_EFFECTS__ */
export const filledIcon =
  (shapes: ReactNode, ownSize: number) =>
  ({ size = ownSize }: Pick<IconProps, "size">) => <FilledFrame size={size}>{shapes}</FilledFrame>;

/** The line through something that is switched off. */
export const STRIKE = <path d="m3.5 3.5 17 17" />;
