import { useEffect, useRef, useState } from "react";
import { colorsFor } from "../../foundation/avatars/faces";
import { avatarUrl } from "../../foundation/mediaAddresses";
import styles from "./TileGlow.module.css";

interface Props {
  id: string;
  avatarVersion?: string | null;
  mine: boolean;
}

const MY_COLORS = ["#ffb877", "#a3470c"];

/** The light around somebody without a photo. */
function glowGradient(id: string, mine: boolean): string {
  const [first, second] = mine ? MY_COLORS : colorsFor(id);
  return `radial-gradient(circle at 42% 40%, ${first}, ${second} 48%, #120d0a)`;
}

/** The photo is blurred once, this small, and drawn large: nothing is left to blur in each frame. */
const SIZE = 40;

function drawBlurred(photo: HTMLImageElement, canvas: HTMLCanvasElement | null): void {
  const brush = canvas?.getContext("2d");
  if (!brush) return;
  brush.filter = "blur(4px) saturate(1.8)";
  // Over the edges, where the blur would fade out.
  brush.drawImage(photo, -8, -8, SIZE + 16, SIZE + 16);
}

/** The backdrop of a tile without a camera. */
export function TileGlow({ id, avatarVersion, mine }: Props) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [failed, setFailed] = useState<string>();
  const address = avatarVersion ? avatarUrl(id, avatarVersion) : undefined;
  const hasPhoto = address !== undefined && address !== failed;

  useEffect(() => {
    if (!address) return;
    const photo = new Image();
    photo.onload = () => drawBlurred(photo, canvas.current);
    photo.onerror = () => setFailed(address);
    photo.src = address;
    return () => {
      photo.onload = null;
      photo.onerror = null;
    };
  }, [address]);

  return (
    <span className={styles.glow}>
      {hasPhoto ? (
        <canvas ref={canvas} width={SIZE} height={SIZE} />
      ) : (
        <span style={{ background: glowGradient(id, mine) }} />
      )}
    </span>
  );
}
