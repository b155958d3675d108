import { memo } from "react";
import { fileUrl } from "../../../basics/client";
import { type PanZoom, useDrawnByView } from "../../../basics/map/panZoom";
import { within } from "../../../rules/arithmetic";
import { type MapGrid, tokenCenter } from "../../../rules/map";
import { useOpenScene } from "../openScene";
import styles from "./BuilderTokens.module.css";

interface Props {
  grid: MapGrid;
  /** Without those that players don't see. */
  isPreview: boolean;
  panZoom: PanZoom;
}

/** From afar names grow, until they would cover their neighbours. */
const LARGEST_NAME = 2;

/** Where everybody stands. They are only looked at: the table moves them. */
export const BuilderTokens = memo(function BuilderTokens({ grid, isPreview, panZoom }: Props) {
  const tokens = useOpenScene((open) => open.tokens);
  const seen = tokens.filter(({ layer }) => !isPreview || layer !== "gm");
  const all = useDrawnByView<SVGGElement>(panZoom, ({ style }, { z }) =>
    style.setProperty("--name-size", String(within(1, 1 / z, LARGEST_NAME))),
  );
  return (
    <g ref={all} className={styles.tokens}>
      {seen.map((token) => {
        const { id, name, imageFileId, layer, w, h } = token;
        const [x, y] = tokenCenter(token, grid);
        const radius = Math.max(1, (Math.min(w, h) * grid.size) / 2 - 3);
        const face = { x: -radius, y: -radius, width: 2 * radius, height: 2 * radius };
        return (
          <g
            key={id}
            transform={`translate(${x} ${y})`}
            opacity={layer === "gm" ? 0.55 : undefined}
          >
            <circle r={radius} />
            {imageFileId && (
              <image href={fileUrl(imageFileId)} preserveAspectRatio="xMidYMid slice" {...face} />
            )}
            <g transform={`translate(0 ${(h * grid.size) / 2})`}>
              <text y={12}>{name}</text>
            </g>
          </g>
        );
      })}
    </g>
  );
});
