import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { settle } from "../../../tests/pages/host";
import { NOW } from "../../../tests/pages/mainScreen";
import { signIn } from "../../../tests/pages/signIn";
import { aFriend, aUser } from "../../../tests/records";
import { useConversations } from "../../chat/basics/conversations";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { useFriends } from "../basics/friends";
import { useSocial } from "../basics/social";
import { SocialStrip } from "./SocialStrip";

const at = (time: string) => NOW.replace("15:00", time);
const clock = (time: string) => useMinuteClock.setState({ now: Date.parse(at(time)) });
const onAir = (userId: string, title: string | null = null) => ({
  userId,
  title,
  viewers: 2,
  startedAt: NOW,
  notified: true,
});
const rows = () => {
  const group = screen.getByRole("group", { name: "Friends right now" });
  return [...group.querySelectorAll<HTMLElement>("button[title]")].map(
    (row) => row.textContent || row.title,
  );
};

beforeEach(() => {
  signIn();
  clock("15:00");
  const friends = ["Ana", "Kai"].map((displayName) => aFriend({ id: displayName, displayName }));
  useFriends.setState({ friendsById: new Map(friends.map((friend) => [friend.id, friend])) });
});

test("it holds friends alone, each for as long as it is so", async () => {
  useSocial.setState({
    broadcasts: [onAir(aUser().id), onAir("stranger"), onAir("Kai")],
    hanging: [
      { userId: "stranger", until: at("15:30") },
      { userId: "Kai", until: at("15:00") },
      { userId: "Ana", until: at("15:30") },
    ],
    birthdays: ["stranger", "Kai"],
  });
  const nothing = () => {};
  render(<SocialStrip onMessage={nothing} onCall={nothing} onWatch={nothing} watchedId="Kai" />);
  expect(rows()).toEqual([
    "KKai LIVE 2 watchingWatch",
    "AAna Free to hang · 30 min",
    "Call",
    "KKai Birthday today",
  ]);
  screen.getByRole("button", { name: /Kai/, current: "page" });

  useSocial.setState({ broadcasts: [], birthdays: [] });
  await settle(() => clock("15:29"));
  expect(rows()).toEqual(["AAna Free to hang · 1 min", "Call"]);
  await settle(() => clock("15:30"));
  expect(rows()).toEqual([]);
});

test("whoever comes after the chats waits until the pointer rests", async () => {
  vi.useFakeTimers();
  useConversations.setState({ chatsLoaded: true });
  render(<SocialStrip onMessage={vi.fn()} onCall={vi.fn()} onWatch={vi.fn()} />);
  await settle(() => vi.advanceTimersToNextFrame());
  await settle(() => useSocial.setState({ birthdays: ["Kai"] }));
  expect(rows()).toEqual([]);
  await settle(() => vi.runOnlyPendingTimers());
  expect(rows()).toEqual(["KKai Birthday today"]);
});

test("each press reaches the friend in its own way", () => {
  useSocial.setState({
    broadcasts: [onAir("Ana", "Pots"), onAir("Kai")],
    hanging: [{ userId: "Ana", until: at("15:30") }],
    birthdays: ["Kai"],
  });
  const heard: string[] = [];
  const note = (what: string) => (id: string) => void heard.push(`${what} ${id}`);
  render(<SocialStrip onMessage={note("message")} onCall={note("call")} onWatch={note("watch")} />);
  const titles = ["Pots", "Watch Kai", "Message Ana", "Call", "Wish Kai a happy birthday"];
  for (const title of titles) fireEvent.click(screen.getByTitle(title));
  expect(heard).toEqual(["watch Ana", "watch Kai", "message Ana", "call Ana", "message Kai"]);
});
