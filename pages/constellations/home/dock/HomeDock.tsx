import type { User } from "../../../../bridge/records/User";
import type { CxPlace } from "../../basics/phase";

interface Props {
  me: User;
  /** Leads up there; without a place to the dashboard. */
  onEnter: (place: CxPlace | null) => void;
}

/** My constellations at the lower edge of the main window, with small chats over them. */
export function HomeDock({ me, onEnter }: Props) {
  void [me, onEnter];
  return null;
}
