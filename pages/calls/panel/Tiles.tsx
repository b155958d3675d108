/*
 * Lays out the people of a call as tiles, by the layout that the panel's view has settled on: one
 * large with my own picture over it, one pinned beside a column, two side by side, or a grid. Each
 * tile gets its buttons from `actionsFor` and passes a request for its menu up with the person and
 * the place. A double click anywhere in the area but on a button enters or leaves the full screen.
 */
import { type ComponentProps, type MouseEvent, useSyncExternalStore } from "react";
import type { User } from "../../../bridge/records/User";
import { setCallPrefs } from "../../foundation/devices/callPrefs";
import { CallArea, TileColumn } from "../tiles/CallArea";
import { gridFor } from "../tiles/grid";
import { Tile } from "../tiles/Tile";
import type { TileActions } from "../tiles/TileButtons";
import { isDuo } from "./arrange";
import { useFaded } from "./Frame";
import { SelfPip } from "./SelfPip";
import type { TileMenuTarget } from "./TileViewMenu";
import type { PanelView } from "./usePanelView";

/**
 * Stays outside the component so that its identity never changes; otherwise React would subscribe
 * anew at each drawing.
 */
function followHeight(onChange: () => void): () => void {
  addEventListener("resize", onChange);
  return () => removeEventListener("resize", onChange);
}
const useWindowHeight = () => useSyncExternalStore(followHeight, () => innerHeight);

/** It is drawn anew when the controls fade, and the tiles in it are not. */
const Area = (area: ComponentProps<typeof CallArea>) => <CallArea faded={useFaded()} {...area} />;

interface Props {
  view: PanelView;
  onMenu: (target: TileMenuTarget) => void;
}

export function Tiles({ view: panel, onMenu }: Props) {
  const { me, people, ids, layout, main, view } = panel;
  const grid = gridFor(ids.length, view, useWindowHeight());

  function actionsFor({ id }: User): TileActions {
    // Pressing the pin of the person who is already pinned passes null, which lets go of them.
    // With only two in the call there is no pin.
    const pinned = layout === "pinned" && main === id;
    return {
      ...(!isDuo(ids) && { pin: { pinned, onPin: () => panel.pin(pinned ? null : id) } }),
      ...(layout === "side" &&
        id !== me.id && { onFrame: () => void setCallPrefs({ duoLayout: "frame" }) }),
      full: panel.isFull(id),
      onFull: () => panel.toggleFull(id),
    };
  }

  const tile = (person: User, face: number, small = false) => (
    <Tile
      key={person.id}
      person={person}
      face={face}
      small={small}
      actions={layout === "frame" ? undefined : actionsFor(person)}
      onMenu={(x, y) => onMenu({ person, x, y })}
    />
  );

  function tiles() {
    const big = people.find(({ id }) => id === main);
    // If `main` names nobody among the people, `big` is undefined and this holds everybody, so the
    // layouts that need a large tile fall through to the grid.
    const others = people.filter(({ id }) => id !== main);
    if (layout === "frame" && big) {
      return [
        tile(big, 136),
        big.id !== me.id && <SelfPip key="self" me={me} full={view === "full"} />,
      ];
    }
    if (layout === "pinned" && big) {
      return [
        tile(big, 112),
        <TileColumn key="others">{others.map((person) => tile(person, 44, true))}</TileColumn>,
      ];
    }
    if (layout === "side") {
      // `toReversed` makes a copy, so the panel's own list keeps its order. Faces are 96 in the
      // normal view and 136 in the others.
      return people.toReversed().map((person) => tile(person, view === "normal" ? 96 : 136));
    }
    return people.map((person) => tile(person, grid.face));
  }

  function onDoubleClick({ target }: MouseEvent): void {
    // A quick double press on a tile's button must not change the full screen as well.
    if (!(target instanceof Element) || target.closest("button")) return;
    const under = target.closest<HTMLElement>("[data-full]")?.dataset.full ?? null;
    // In full screen a double click leads back out, wherever it lands. Otherwise the person under
    // the mouse goes full, or the panel as it is when one already fills it or the click hits no
    // tile.
    if (view === "full") panel.leaveFull();
    else panel.enterFull(layout === "frame" ? null : under);
  }

  return (
    <Area layout={layout} view={view} ids={ids} grid={grid} onDoubleClick={onDoubleClick}>
      {tiles()}
    </Area>
  );
}
