/*
 * Joins a person's tile to the panel around it. The panel's layout decides which buttons the tile
 * gets, and their clicks go back to the panel or, for the large layout of two, into the stored
 * preferences. In the "frame" layout the tile gets no actions.
 */
import type { User } from "../../../../bridge/records/User";
import { isMe } from "../../../foundation/answers/session";
import { setCallPrefs } from "../../../foundation/devices/callPrefs";
import { Tile } from "../../tiles/Tile";
import type { TileActions } from "../../tiles/TileButtons";
import { canPin } from "../arrange";
import type { PanelView } from "../usePanelView";
import type { TileMenuTarget } from "./TileViewMenu";

function actionsFor(id: string, panel: PanelView): TileActions {
  const { layout, main } = panel;
  // Both tests are needed, because main is also set in the "frame" layout.
  const pinned = layout === "pinned" && main === id;
  // Spreading false adds nothing, so an action that doesn't apply is missing from the object
  // altogether.
  return {
    ...(canPin(panel) && { pin: { pinned, onPin: () => panel.focusOn(pinned ? null : id) } }),
    ...(layout === "side" &&
      !isMe(id) && { onFrame: () => void setCallPrefs({ duoLayout: "frame" }) }),
    full: panel.isFull(id),
    onFull: () => panel.toggleFull(id),
  };
}

interface Props {
  panel: PanelView;
  person: User;
  /** Of the avatar, in pixels. */
  face: number;
  small?: boolean;
  onMenu: (target: TileMenuTarget) => void;
}

/** A person's tile with all that the panel can do with it. */
export const PanelTile = ({ panel, person, onMenu, ...tile }: Props) => (
  <Tile
    person={person}
    actions={panel.layout === "frame" ? undefined : actionsFor(person.id, panel)}
    onMenu={(x, y) => onMenu({ person, x, y })}
    {...tile}
  />
);
