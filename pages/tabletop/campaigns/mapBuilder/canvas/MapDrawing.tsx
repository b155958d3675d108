/*
 * Stacks the open scene in SVG, where what comes later covers what came before, so the order of
 * the elements is the order of the layers. The built map goes through a chain first: the change of
 * a drag underway is applied to the draft, readMap reads the result, and in preview shownToPlayers
 * cuts it down. The draft itself is not touched by this, so the stored pieces show again as soon
 * as the change is gone. Frames, strokes and corners belong to the builder and are left out of the
 * preview.
 */
import { useMemo } from "react";
import { useStore } from "zustand";
import { THEMES, themeIn } from "../../../basics/map/looks";
import { readMap } from "../../../basics/map/readMap";
import { shownToPlayers } from "../../../rules/builtMap";
import type { MapGrid } from "../../../rules/map";
import { BuiltLayer } from "../../../table/map/built/BuiltLayer";
import { TerrainLayer } from "../../../table/map/built/TerrainLayer";
import { GridLines } from "../../../table/map/GridLines";
import { MapArea } from "../../../table/map/MapArea";
import { Marks } from "../../../table/map/tools/Marks";
import { useDesk } from "../desk";
import { useOpenScene } from "../openScene";
import styles from "./BuilderMap.module.css";
import { BuilderTokens } from "./BuilderTokens";
import { CornersUnderway } from "./CornersUnderway";
import type { Workplace } from "./hands/workplace";
import { SelectionFrames } from "./SelectionFrames";
import { StrokeUnderway } from "./StrokeUnderway";

/** Whoever builds sees them, whatever players will see. */
const buildersLines = (grid: MapGrid): MapGrid =>
  grid.type === "hex"
    ? { ...grid, opacity: Math.max(0.15, grid.opacity) }
    : { ...grid, color: "#ffffff", opacity: 0.18 };

/** All that is drawn of the open scene, from the ground up. */
export function MapDrawing({ workplace }: { workplace: Workplace }) {
  const { panZoom, underway } = workplace;
  const draft = useOpenScene((open) => open.draft);
  const isFogged = useOpenScene((open) => open.startsFogged);
  const drawLayer = useOpenScene((open) => open.drawLayer);
  const shown = useDesk((desk) => desk.shown);
  const isPreview = useDesk((desk) => desk.preview);
  // A function from one built map to the next, which hold publishes while pieces are dragged;
  // without it the draft is drawn as it is.
  const change = useStore(underway.store, (now) => now.change);

  const { grid, widthPx: width, heightPx: height } = draft;
  const theme = THEMES[themeIn(draft.theme)];
  // A hex grid with opacity 0.05 is drawn at 0.15 and one with 0.4 stays at 0.4; other grids turn
  // white at 0.18. The preview takes the scene's own grid instead.
  const lines = useMemo(() => buildersLines(grid), [grid]);
  // Each change starts from the draft and not from the last picture, so the steps of a drag don't
  // add up.
  const kept = useMemo(() => (change ? change(draft.built) : draft.built), [change, draft.built]);
  const whole = readMap(kept);
  const built = useMemo(() => (isPreview ? shownToPlayers(whole) : whole), [whole, isPreview]);
  return (
    <>
      <rect className={styles.edge} width={width} height={height} />
      <MapArea scene={draft} theme={theme} />
      <BuiltLayer
        built={built}
        grid={grid}
        theme={theme}
        layers={shown}
        showNotes={!isPreview}
        gmMarks={!isPreview}
        only={!isPreview && whole.layers?.length ? drawLayer : undefined}
      />
      {shown.floor && <TerrainLayer built={built} gmMarks={!isPreview} isTold />}
      <GridLines grid={isPreview ? grid : lines} width={width} height={height} />
      {shown.tokens && <BuilderTokens grid={grid} isPreview={isPreview} panZoom={panZoom} />}
      {isPreview && isFogged && <rect className={styles.fog} width={width} height={height} />}
      {!isPreview && (
        <Marks panZoom={panZoom}>
          <SelectionFrames built={built} />
          <StrokeUnderway underway={underway.store} />
          <CornersUnderway workplace={workplace} />
        </Marks>
      )}
    </>
  );
}
