import { session } from "../../foundation/answers/session";
import { useLoaded } from "../../foundation/useLoaded";
import { enterPlace } from "../state/constellations";

const loadBubbles = () => import("../../constellations/home/bubbles/SidebarBubbles");

/** My constellations, in the list of chats. */
export function Bubbles() {
  const { SidebarBubbles } = useLoaded(loadBubbles, true);
  const me = session()?.user;
  return me && SidebarBubbles && <SidebarBubbles me={me} onEnter={enterPlace} />;
}
