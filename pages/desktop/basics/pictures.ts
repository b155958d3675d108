// The small pictures that the system shows for us. Each is a data address, or null where it can't
// be made: none of them fails.
import type { User } from "../../../bridge/records/User";
import { colorsFor, initials } from "../../foundation/avatars/faces";
import { avatarUrl } from "../../foundation/mediaAddresses";
import { isWeb } from "../../foundation/platform";
import { countText } from "../../foundation/text/countText";

const FACE = 96;
const BADGE = 32;
/** By the number of characters. */
const BADGE_TEXT_SIZES = [20, 16, 12];
const JPEG_QUALITY = 0.82;
/** A slow line may take half a minute for a photo. News of a call can't wait for that. */
const PHOTO_WAIT_MS = 2000;
/** A little under what the host takes. */
const PICTURE_MAX = 1_400_000;

export type FaceOwner = Pick<User, "id" | "displayName" | "avatarVersion">;
type Pen = CanvasRenderingContext2D;

export const loadImage = (address: string) =>
  new Promise<HTMLImageElement | null>((resolve) => {
    const image = new Image();
    image.crossOrigin = isWeb ? "use-credentials" : "anonymous";
    image.onload = () => resolve(image);
    image.onerror = () => resolve(null);
    setTimeout(resolve, PHOTO_WAIT_MS, null);
    image.src = address;
  });

function drawn(width: number, height: number, draw: (pen: Pen) => void, type = "image/png") {
  const canvas = Object.assign(document.createElement("canvas"), { width, height });
  // Kept off the graphics card, from which reading it back would hold the page up.
  const pen = canvas.getContext("2d", { willReadFrequently: true });
  if (!pen) return null;
  try {
    draw(pen);
    return canvas.toDataURL(type, JPEG_QUALITY);
  } catch {
    return null;
  }
}

function circle(pen: Pen, side: number): void {
  pen.beginPath();
  pen.arc(side / 2, side / 2, side / 2, 0, 2 * Math.PI);
}

function write(pen: Pen, text: string, color: string, font: string, x: number, y: number): void {
  pen.fillStyle = color;
  pen.font = `${font}, system-ui, sans-serif`;
  pen.textAlign = "center";
  pen.textBaseline = "middle";
  pen.fillText(text, x, y);
}

/** The photo in a circle, or else the initials. */
export async function faceImage({ id, displayName, avatarVersion }: FaceOwner) {
  const photo = avatarVersion ? await loadImage(avatarUrl(id, avatarVersion)) : null;
  return drawn(FACE, FACE, (pen) => {
    circle(pen, FACE);
    pen.clip();
    if (photo) return pen.drawImage(photo, 0, 0, FACE, FACE);
    const [background, ink] = colorsFor(id);
    pen.fillStyle = background;
    pen.fillRect(0, 0, FACE, FACE);
    write(pen, initials(displayName), ink, '600 36px "Outfit"', FACE / 2, FACE / 2 + 2);
  });
}

/** Shrunk to `maxWidth`, never enlarged. */
export async function pictureData(address: string, maxWidth: number) {
  const image = await loadImage(address);
  if (!image?.naturalWidth) return null;
  const scale = Math.min(1, maxWidth / image.naturalWidth);
  const scaled = (side: number) => Math.max(1, Math.round(side * scale));
  const [width, height] = [scaled(image.naturalWidth), scaled(image.naturalHeight)];
  const data = drawn(
    width,
    height,
    (pen) => pen.drawImage(image, 0, 0, width, height),
    "image/jpeg",
  );
  return data && data.length <= PICTURE_MAX ? data : null;
}

/** The unread count for the taskbar of Windows. */
export function badgeImage(count: number) {
  const text = countText(count);
  const font = `700 ${BADGE_TEXT_SIZES[text.length - 1]}px "DM Sans Variable"`;
  return drawn(BADGE, BADGE, (pen) => {
    circle(pen, BADGE);
    pen.fillStyle = "#C4410C";
    pen.fill();
    write(pen, text, "#FFFFFF", font, BADGE / 2, BADGE / 2 + 1);
  });
}
