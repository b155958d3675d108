import { type ComponentProps, type MouseEvent, useState, useSyncExternalStore } from "react";
import { CallArea } from "../../tiles/CallArea";
import { gridFor } from "../../tiles/grid";
import { WIDE } from "../../tiles/picture";
import { WatchStage } from "../../watch/stage/WatchStage";
import { useFaded } from "../Frame";
import type { PanelView } from "../usePanelView";
import styles from "./Scene.module.css";
import { Tiles } from "./Tiles";
import type { TileMenuTarget } from "./TileViewMenu";

function followHeight(onChange: () => void): () => void {
  addEventListener("resize", onChange);
  return () => removeEventListener("resize", onChange);
}
const useWindowHeight = () => useSyncExternalStore(followHeight, () => innerHeight);

/** It is drawn anew when the controls fade, and the tiles in it are not. */
const Area = (area: ComponentProps<typeof CallArea>) => <CallArea faded={useFaded()} {...area} />;

/** A double click makes what is under it the whole screen, and the next one ends that. */
const fullOnDoubleClick = ({ layout, view, enterFull, leaveFull }: PanelView) => ({
  onDoubleClick({ target, currentTarget }: MouseEvent): void {
    if (!(target instanceof Element) || target.closest("button, input")) return;
    // The video has a full screen of its own.
    if (currentTarget.querySelector(":fullscreen")) return;
    const under = target.closest<HTMLElement>("[data-full]")?.dataset.full ?? null;
    if (view === "full") leaveFull();
    else enterFull(layout === "frame" ? null : under);
  },
});

interface Props {
  panel: PanelView;
  onMenu: (target: TileMenuTarget) => void;
}

/**
 * The video that the call watches, and everybody. In every layout the video keeps its place in the page,
 * and only looks different: its frame would load anew elsewhere.
 */
export function Scene({ panel, onMenu }: Props) {
  const { ids, layout, view } = panel;
  const [screenShape, setScreenShape] = useState(WIDE);
  const grid = gridFor(ids.length, view, useWindowHeight());

  return (
    <div
      className={styles.scene}
      data-layout={layout}
      data-view={view}
      {...fullOnDoubleClick(panel)}
    >
      {panel.watching && (
        <div className={styles.video}>
          <WatchStage parked={layout !== "watch"} />
        </div>
      )}
      <Area layout={layout} view={view} ids={ids} grid={grid} screenShape={screenShape}>
        <Tiles panel={panel} face={grid.face} onMenu={onMenu} onShape={setScreenShape} />
      </Area>
    </div>
  );
}
