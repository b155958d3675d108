import { SidebarBubbles } from "../../constellations/home/bubbles/SidebarBubbles";
import { session } from "../../foundation/answers/session";
import { inQuiet, isDnd } from "../../foundation/sounds/rules";
import { enterPlace } from "../state/constellations";

const canHop = () => !isDnd() && !inQuiet();

/** My constellations, in the list of chats. */
export function Bubbles() {
  const me = session()?.user;
  return me && <SidebarBubbles me={me} onEnter={enterPlace} canHop={canHop} />;
}
