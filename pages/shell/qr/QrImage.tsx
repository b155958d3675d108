import { useMemo } from "react";
import { encode } from "uqr";

const QUIET_ZONE = 3;
// Cameras want dark on light, by night too.
const LIGHT = "#ffffff";
const DARK = "#1c1210";

/** The dark modules as one path, and the side of the whole in modules. */
function drawingOf(text: string) {
  try {
    const { size, data } = encode(text, { ecc: "M", border: QUIET_ZONE });
    const squares = data.flatMap((row, y) =>
      row.map((dark, x) => (dark ? `M${x} ${y}h1v1h-1z` : "")),
    );
    return { side: size, path: squares.join("") };
  } catch {
    return null;
  }
}

interface Props {
  text: string;
  /** In pixels. */
  size?: number;
  label?: string;
}

/** A text as a QR code; nothing when it does not fit into one. */
export function QrImage({ text, size = 208, label = "QR code to sign in with your phone" }: Props) {
  const drawing = useMemo(() => drawingOf(text), [text]);
  if (!drawing) return null;

  const { side, path } = drawing;
  return (
    <svg
      viewBox={`0 0 ${side} ${side}`}
      width={size}
      height={size}
      shapeRendering="crispEdges"
      role="img"
      aria-label={label}
    >
      <rect width={side} height={side} fill={LIGHT} />
      <path d={path} fill={DARK} />
    </svg>
  );
}
