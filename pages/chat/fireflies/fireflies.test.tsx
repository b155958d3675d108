import { screen } from "@testing-library/react";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { FireflyEmoji } from "../../../bridge/records/Message";
import { renderInChat, startChat } from "../../../tests/pages/chat";
import { host, settle } from "../../../tests/pages/host";
import { ok, pass } from "../../../tests/pages/mainScreen";
import { aConversation, aFriend, aMessage, aUser } from "../../../tests/records";
import { sendFireflies } from "../messages/actions";
import { ChatFireflies } from "./ChatFireflies";
import { followFireflies } from "./swarms";

const THEO = aFriend().id;

const fly = (
  id: string,
  userId: string,
  emoji: FireflyEmoji,
  conversationId = aConversation().id,
) => host.sends({ type: "chat:fireflies", id, conversationId, userId, emoji });
const told = () => screen.queryAllByRole("status").map(({ textContent }) => textContent);
const flies = () => document.querySelectorAll("img[draggable=false]").length;

beforeEach(async () => {
  await import("./Sky");
  onTestFinished(followFireflies(await renderInChat(<ChatFireflies />)));
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
});

test("they add my reaction where it is missing, and never take it back", async () => {
  const { chat } = await startChat();
  const reactions = [{ emoji: "❤️", userIds: [aUser().id] }];
  host.answers("chat.fireflies", ok(null));
  for (const emoji of ["❤️", "❤️", "🔥"] as const)
    await settle(() => sendFireflies(chat, aMessage({ reactions }), emoji));
  expect(host.calls("chat.fireflies").map(([, emoji]) => emoji)).toEqual(["❤️", "❤️", "🔥"]);
  expect(host.calls("conversations.react").map((args) => args.slice(2))).toEqual([["🔥", true]]);
});

test("each swarm flies once and for its time, the newest four together", async () => {
  await fly("a", aUser().id, "❤️");
  await pass(1000);
  await fly("a", aUser().id, "❤️");
  await fly("b", THEO, "🔥");
  await fly("x", THEO, "🔥", "another chat");
  expect([told(), flies()]).toEqual([["You sent love", "Theo Lindqvist sent fire"], 28]);
  await pass(3600);
  expect(told()).toEqual(["Theo Lindqvist sent fire"]);

  for (const id of ["c", "d", "e", "f"]) await fly(id, "gone", "❤️");
  expect(told()).toEqual(Array(4).fill("Former member sent love"));
  const places = screen.getAllByRole("status").map(({ style }) => style.bottom);
  expect(new Set(places).size).toBe(4);
  await pass(4600);
  expect([told(), flies()]).toEqual([[], 0]);
});

test("for people who ask for less motion a few are enough", async () => {
  vi.spyOn(window, "matchMedia").mockReturnValue({ matches: true } as MediaQueryList);
  await fly("a", THEO, "❤️");
  expect(flies()).toBe(3);
});
