import { render } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { InvitePreview } from "../../../../bridge/records/constellations/Joining";
import { aConstellationCard } from "../../../../tests/constellationRecords";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, press } from "../../../../tests/pages/person";
import { aSession } from "../../../../tests/pages/signIn";
import { startSession } from "../../../foundation/answers/session";
import { useCards } from "../../basics/lists/lists";
import { InviteCard } from "./InviteCard";

const GONE = { ok: false, error: "not_found", message: "Gone." } as const;
const DEAD = "This invite has expired or doesn't work any more.";

const previewOf = (id: string, changes: Partial<InvitePreview> = {}) => {
  const counts = { memberCount: 1, onlineCount: 0, friends: [], joined: false };
  const look = { name: id, color: "green", iconVersion: null, accent: null, bannerVersion: null };
  return ok({ constellation: { id, ...look, ...counts }, by: null, expiresAt: null, ...changes });
};

const onOpen = vi.fn();
const onProblem = vi.fn();
const cardOf = (code: string, compact = false) => (
  <InviteCard code={code} compact={compact} onOpen={onOpen} onProblem={onProblem} />
);
const asked = () =>
  host.calls("constellations.request").map(([method, path]) => `${method} ${path}`);

beforeEach(() => {
  vi.clearAllMocks();
  startSession(aSession());
});

async function show(code: string, answer: ApiResult<unknown>, compact?: boolean) {
  host.answers("constellations.request", answer);
  const view = render(cardOf(code, compact));
  await settle();
  return view;
}

test("the link of an invite tells who made it, unless it stands alone", async () => {
  const by = { displayName: " ", username: "ana" };
  const { unmount } = await show("moths1", previewOf("Moths", { by }));
  const full = "Invite to a constellationMoths0 online now · 1 memberJoin";
  expect(document.body.textContent).toBe(`M${full}Invite from ana`);
  unmount();
  await show("moths1", GONE, true);
  expect(document.body.textContent).toBe(`M${full}`);
  expect(asked()).toHaveLength(1);
});

test.each([
  ["a dead link says so", GONE, `Invite to a constellation${DEAD}`],
  ["of any other failure nothing shows", NOT_REACHED, ""],
])("%s, also to the next who looks within five minutes", async (_, answer, text) => {
  const { unmount } = await show("moths1", answer);
  expect(document.body.textContent).toBe(text);
  unmount();
  await show("moths1", previewOf("Moths"));
  expect(document.body.textContent).toBe(text);

  startSession(aSession());
  await settle();
  await show("moths1", previewOf("Moths"));
  expect(document.body.textContent).toContain("Moths");
});

test("the button joins what the card shows, while another code is looked up", async () => {
  const { rerender } = await show("moths1", previewOf("Moths"));
  const answer = host.holds("constellations.request");
  rerender(cardOf("ponds1"));
  await settle();
  const joined = host.holds("constellations.request");
  await press("Join");
  expect(button("Joining…").disabled).toBe(true);
  expect(asked().at(-1)).toBe("POST /constellations/links/moths1/join");

  host.answers("constellations.request", previewOf("Moths"));
  await joined(ok({ constellation: { id: "Moths" } }));
  expect(onOpen.mock.calls).toEqual([["Moths"]]);
  await answer(previewOf("Ponds"));
  expect(document.body.textContent).toContain("Ponds");
});

test("whoever has turned to the next invite stays there, and can join by it", async () => {
  const { rerender } = await show("moths1", previewOf("Moths"));
  const joined = host.holds("constellations.request");
  await press("Join");
  host.answers("constellations.request", previewOf("Ponds"));
  rerender(cardOf("ponds1"));
  await settle();
  expect(button("Join").disabled).toBe(false);
  await joined(ok({ constellation: { id: "Moths" } }));
  expect(onOpen).not.toHaveBeenCalled();
});

test("a refusal is told, and the card learns what has become of the invite", async () => {
  await show("moths1", previewOf("Moths"));
  host.answers("constellations.request", GONE);
  await press("Join");
  expect(onProblem.mock.calls).toEqual([["Gone."]]);
  expect(document.body.textContent).toContain(DEAD);
  expect(onOpen).not.toHaveBeenCalled();
});

test("one that I am in opens without the server", async () => {
  await show("moths1", previewOf("Moths"));
  await settle(() => useCards.setState([aConstellationCard({ id: "Moths" })], true));
  await press("Open");
  expect([onOpen.mock.calls, asked()]).toEqual([[["Moths"]], ["GET /constellations/links/moths1"]]);
});
