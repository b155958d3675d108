import { renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { host } from "../../../tests/pages/host";
import { aUser } from "../../../tests/records";
import { friendFromAddress, startDeepLinks } from "./deepLinkIntake";
import {
  noteJoinedWith,
  peekDeepLink,
  pushDeepLink,
  takeDeepLink,
  takeJoinedWith,
  useDeepLinks,
} from "./deepLinks";

const friend = { kind: "friend", code: "noor-Ab12Cd" } as const;
const invite = { kind: "constellation", code: "Ab12Cd34" } as const;

test("the newest link goes to the first listener that takes it, also one that comes later", () => {
  const taken: string[] = [];
  const taker = (name: string) => () => {
    const link = takeDeepLink();
    if (link) taken.push(`${name}: ${link.kind}`);
  };
  pushDeepLink(friend);
  pushDeepLink(invite);
  const first = renderHook(() => useDeepLinks(taker("first")));
  renderHook(() => useDeepLinks(taker("second")));
  pushDeepLink(friend);
  first.unmount();
  pushDeepLink(friend);
  expect(taken).toEqual(["first: constellation", "first: friend", "second: friend"]);
});

test("a link that a main screen had opened outlives a reload, for its person alone", async () => {
  pushDeepLink(friend, "mira");
  vi.resetModules();
  const page = await import("./deepLinks");
  const takers = [undefined, "theo", "mira", "mira"];
  expect(takers.map(page.takeDeepLink)).toEqual([null, null, friend, null]);
});

test("the person one joined with is handed over once", () => {
  noteJoinedWith(aUser());
  expect([takeJoinedWith(), takeJoinedWith()]).toEqual([aUser(), null]);
});

test.each([
  ["?a=1&friend=noor-Ab12Cd#top", friend.code, "?a=1#top"],
  ["?friend=https://nimbro.example/i/noor-Ab12Cd", friend.code, ""],
  ["?friend=nonsense", null, ""],
  ["?a=1", null, "?a=1"],
])("the address %s gives %s and becomes '%s'", (address, code, rest) => {
  history.replaceState(null, "", `/${address}`);
  expect([friendFromAddress(), location.search + location.hash]).toEqual([code, rest]);
});

test("the intake outlives a failed call, and an empty answer changes nothing", async () => {
  history.replaceState(null, "", `/?friend=${friend.code}`);
  host.breaks("links.take");
  startDeepLinks();
  host.answers("links.take", null);
  await host.sends({ type: "deep-link" });
  expect(peekDeepLink()).toEqual(friend);

  host.answers("links.take", invite);
  await host.sends({ type: "deep-link" });
  expect(takeDeepLink()).toEqual(invite);
});
