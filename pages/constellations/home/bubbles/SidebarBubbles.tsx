import type { User } from "../../../../bridge/records/User";
import type { CxPlace } from "../../basics/phase";

interface Props {
  me: User;
  /** Leads up there. The night grows from what was pressed. */
  onEnter: (place: CxPlace, from: Element) => void;
  /** Not while I don't want to be disturbed. */
  canHop: () => boolean;
}

/** My constellations in the sidebar of the main window. */
export function SidebarBubbles({ me, onEnter, canHop }: Props) {
  void [me, onEnter, canHop];
  return null;
}
