import { useStore } from "zustand";
import { useLoaded } from "../../foundation/useLoaded";
import { useChat } from "../conversation/chat";
import { swarmsOf } from "./swarms";

const loadSky = () => import("./Sky");

/** What somebody in the chat has sent flying, over the messages. */
export function ChatFireflies() {
  const swarms = useStore(swarmsOf(useChat()));
  const { Sky } = useLoaded(loadSky, swarms.length > 0);
  return Sky && swarms.length > 0 && <Sky swarms={swarms} />;
}
