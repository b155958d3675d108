/*
 * Draws the body of a token in one of two shapes, chosen by its layer. On the "map" layer it is a
 * picture or a plain rectangle that fills `box`; on others it is a disc of `radius` around the
 * origin, stacked from the shadow below to the gloss on top. Either shape falls back to the
 * token's colours when there is no picture.
 */
import type { Token } from "../../../../../bridge/records/tabletop/Token";
import { fileUrl } from "../../../basics/client";
import { initial } from "../../../basics/initial";
import type { TokenColors } from "./looks";
import styles from "./token.module.css";

interface Props {
  token: Token;
  colors: TokenColors;
  radius: number;
  /** That the token fills. */
  box: { x: number; y: number; width: number; height: number };
}

/** What one takes in hand: a disc with a face, or a piece of the map itself. */
export function Piece({ token, colors, radius, box }: Props) {
  const { imageFileId, layer, name } = token;
  const src = imageFileId && fileUrl(imageFileId);
  if (layer === "map") {
    return src ? (
      <image href={src} preserveAspectRatio="xMidYMid slice" {...box} />
    ) : (
      <rect rx={6} fill={colors.fill} fillOpacity={0.7} {...box} />
    );
  }
  // The square around the disc: a radius of 20 gives -20, -20 and sides of 40.
  const face = { x: -radius, y: -radius, width: 2 * radius, height: 2 * radius };
  // The ring is dashed for a token on the "gm" layer.
  return (
    <>
      <circle className={styles.shadow} cy={3} r={radius + 2.5} />
      <circle
        r={radius + 1}
        fill={colors.fill}
        stroke={colors.ring}
        strokeWidth={3}
        strokeDasharray={layer === "gm" ? "6 4" : undefined}
      />
      {src ? (
        <image className={styles.face} href={src} preserveAspectRatio="xMidYMid slice" {...face} />
      ) : (
        <text aria-hidden y={0.32 * radius} fontSize={0.95 * radius}>
          {initial(name)}
        </text>
      )}
      <circle className={styles.gloss} r={radius - 1.5} />
    </>
  );
}
