/*
 * Builds what the call area shows, as keyed elements in the order that each layout needs. The
 * helpers make a person's tile, the shared screen, its thumbnail, the own small picture and a
 * column of others; the switch at the end picks and orders them. Keys are a person's id or the
 * constant for the screen, so React can keep an element mounted while its list is reordered.
 */
import type { ReactNode } from "react";
import type { User } from "../../../../bridge/records/User";
import { TileColumn } from "../../tiles/CallArea";
import { ScreenThumbnail, SharedScreen } from "../../tiles/SharedScreen";
import { SCREEN } from "../../tiles/tileState";
import { SelfPip } from "../self/SelfPip";
import type { PanelView } from "../usePanelView";
import { PanelTile } from "./PanelTile";
import type { TileMenuTarget } from "./TileViewMenu";

interface Props {
  panel: PanelView;
  /** Of an avatar where all tiles are alike. */
  face: number;
  onMenu: (target: TileMenuTarget) => void;
  /** Told the shape of the shared screen. */
  onShape: (shape: number) => void;
}

/** What there is to see of the call, as its `CallArea` wants it in each layout. */
export function Tiles({ panel, face, onMenu, onShape }: Props) {
  const { me, people, sharer, layout, main, view } = panel;
  // Undefined when `main` names nobody in the call, as when it stands for the shared screen.
  const big = people.find(({ id }) => id === main);

  const tile = (person: User, face: number, small?: boolean) => (
    <PanelTile
      key={person.id}
      panel={panel}
      person={person}
      face={face}
      small={small}
      onMenu={onMenu}
    />
  );
  const self = <SelfPip key="self" me={me} view={view} />;
  const screen = sharer && (
    <SharedScreen
      key={SCREEN}
      sharer={sharer}
      fills={layout === "frame"}
      onFill={panel.hasTarget ? undefined : panel.toggleFill}
      onFull={panel.isFull(SCREEN) ? undefined : () => panel.enterFull(SCREEN)}
      onShape={onShape}
      onMenu={(x, y) => onMenu({ person: null, x, y })}
    />
  );
  const thumbnail = (onShow: () => void) =>
    sharer && <ScreenThumbnail key={SCREEN} sharer={sharer} onShow={onShow} />;

  /** Beside a screen or a video. */
  function beside(all: readonly User[], last?: ReactNode) {
    // Three people, or two and a thumbnail, get two columns with faces of 40; two people alone get
    // one column with faces of 64.
    const double = all.length > 2 || Boolean(last);
    return (
      <TileColumn key="others" double={double}>
        {all.map((person) => tile(person, double ? 40 : 64, true))}
        {last}
      </TileColumn>
    );
  }

  switch (layout) {
    case "frame":
      // Without a person to fill the frame the screen does. My small picture is left out when the
      // big one is already me.
      return big ? [tile(big, 136), big.id !== me.id && self] : [screen, self];
    case "pinned":
      return [
        big && tile(big, 112),
        <TileColumn key="others">
          {people.filter((person) => person !== big).map((person) => tile(person, 44, true))}
          {thumbnail(() => panel.focusOn(null))}
        </TileColumn>,
      ];
    case "screen":
      // The sharer sorts first, as 0 - 1 is negative for them. The sort is stable, so the others
      // keep their order.
      return [
        screen,
        beside(people.toSorted((a, b) => Number(b.id === sharer) - Number(a.id === sharer))),
      ];
    case "watch":
      return beside(people, thumbnail(panel.toggleFill));
    case "side":
      return people
        .toSorted((a, b) => Number(a.id === me.id) - Number(b.id === me.id))
        .map((person) => tile(person, view === "normal" ? 96 : 136));
    case "grid":
      return people.map((person) => tile(person, face));
  }
}
