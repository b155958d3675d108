// What flies over an open chat.
import { createStore } from "zustand";
import type { AppEventOf } from "../../../bridge/records/AppEvent";
import type { FireflyEmoji } from "../../../bridge/records/Message";
import { nimbro } from "../../foundation/bridge";
import { prefersLessMotion } from "../../foundation/motion/lessMotion";
import { type Chat, perChat } from "../conversation/chat";

const SWARMS_MAX = 4;
const FLIES = 14;
const FEWER_FLIES = 3;
const DELAY_MAX_MS = 900;
/** The last to start has flown for 3.6 seconds by then. */
const SWARM_MS = 4600;

interface Fly {
  /** In percent of the chat's width. */
  x: number;
  delay: number;
  /** Where it ends beside its start, in pixels. */
  drift: number;
  size: number;
}

export interface Swarm {
  id: string;
  emoji: FireflyEmoji;
  /** Who sent it, by the name they had then. */
  name: string;
  /** Where its words stand, so that they cover no other's: the lowest free line, from 0. */
  line: number;
  flies: readonly Fly[];
}

const between = (least: number, most: number) => least + Math.random() * (most - least);

const makeFly = (): Fly => ({
  x: between(6, 94),
  delay: between(0, DELAY_MAX_MS),
  drift: Math.round(between(-60, 60)),
  size: between(0.7, 1.3),
});

export const swarmsOf = perChat(() => createStore<readonly Swarm[]>(() => []));

function release(chat: Chat, { id, userId, emoji }: AppEventOf<"chat:fireflies">): void {
  const store = swarmsOf(chat);
  if (store.getState().some((swarm) => swarm.id === id)) return;
  const others = store.getState().slice(1 - SWARMS_MAX);
  const lines = others.map(({ line }) => line);
  const swarm: Swarm = {
    id,
    emoji,
    name: userId === chat.store.getState().me.id ? "You" : chat.nameOf(userId),
    line: [0, 1, 2].find((line) => !lines.includes(line)) ?? SWARMS_MAX - 1,
    flies: Array.from({ length: prefersLessMotion() ? FEWER_FLIES : FLIES }, makeFly),
  };
  store.setState([...others, swarm], true);
  setTimeout(() => {
    store.setState(
      store.getState().filter((each) => each !== swarm),
      true,
    );
  }, SWARM_MS);
}

export const followFireflies = (chat: Chat): (() => void) =>
  nimbro.onEvent((event) => {
    if (event.type !== "chat:fireflies" || event.conversationId !== chat.conversationId) return;
    if (!chat.store.getState().covered) release(chat, event);
  });
