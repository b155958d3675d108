import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { aConstellation } from "../../../../tests/constellationRecords";
import { openSettingsAt } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { button, isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aFriend } from "../../../../tests/records";
import { useToast } from "../../../foundation/toast";
import { loadAhead } from "../../../foundation/useLoaded";
import { useFriends } from "../../../people/basics/friends";
import { PAGES } from "../pageList";
import type { InviteLink } from "./links";

const HOST = "nimbro.example/c";
const calls = () => host.calls("constellations.request").map(([method, , body]) => [method, body]);
const refusal = (error: "forbidden" | "not_found"): ApiResult<never> => ({
  ok: false,
  error,
  message: "Not you.",
});

const aLink = (code: string, changes: Partial<InviteLink> = {}): InviteLink => ({
  ...{ id: code, code, uses: 0, maxUses: null, expiresAt: null, createdBy: null },
  ...changes,
});

const copied: string[] = [];
beforeEach(() => {
  signIn();
  copied.length = 0;
  vi.stubGlobal("navigator", {
    ...{ clipboard: { writeText: async (text: string) => void copied.push(text) } },
  });
});

const { me } = aConstellation();
const pond = aConstellation({ me: { ...me, permissions: ["invite"] } });

/** With these links, and friends by these names who are not in it. */
async function open(links: InviteLink[], ...names: string[]) {
  const friends = names.map((name, at) => aFriend({ id: `friend-${at}`, displayName: name }));
  const lists = { friends: [aFriend(), ...friends], incoming: [], outgoing: [], blocked: [] };
  useFriends.setState({ lists });
  await openSettingsAt("overview", pond);
  const load = PAGES.find(({ id }) => id === "invites")?.load;
  if (load) await loadAhead(load);
  host.answers("constellations.request", ok({ links }));
  await press("Invites");
}
const listed = () => screen.queryAllByRole("checkbox").length;
const tick = (name: string) =>
  settle(() => fireEvent.click(screen.getByRole("checkbox", { name: new RegExp(name) })));

test("friends who are not in it are asked once, and who is ticked meanwhile stays so", async () => {
  await open([], "Milo", "Suki", ...Array.from({ length: 50 }, (_, at) => `Newt ${at}`));
  expect(listed()).toBe(40);
  await tick("Milo");
  await type("Find a friend", " SUK");
  expect(listed()).toBe(1);
  const answer = host.holds("constellations.request");
  await press("Send invites");
  await press("Send invites");
  await tick("Suki");
  await answer(ok({ invited: 1 }));
  expect(calls().filter(([method]) => method === "POST")).toEqual([
    ["POST", { userIds: ["friend-0"] }],
  ]);
  expect(isShown("1 friend invited.")).toBe(true);

  host.answers("constellations.request", refusal("forbidden"));
  await press("Send invites");
  expect(calls().at(-1)).toEqual(["POST", { userIds: ["friend-1"] }]);
  expect([useToast.getState().toast, button("Send invites").disabled]).toEqual(["Not you.", false]);
  await type("Find a friend", "nobody");
  expect(isShown("All your friends are in it already.")).toBe(true);
});

test("a new link is copied, and stands first", async () => {
  const old = aLink("old", {
    ...{ uses: 3, maxUses: 10, expiresAt: "2030-03-05T12:00:00.000Z" },
    createdBy: { ...aFriend(), displayName: "  Star  Gazer " },
  });
  await open([old]);
  expect(isShown("3 used of 10 · works until Mar 5 · by Star")).toBe(true);
  await type("Max uses", "5000");
  await settle(() => fireEvent.blur(screen.getByLabelText("Max uses")));
  host.answers("constellations.request", ok({ link: aLink("new") }));
  await press("Make a link");
  expect(calls().at(-1)).toEqual(["POST", { lifetime: "7d", maxUses: 1000 }]);
  expect(copied).toEqual([`https://${HOST}/new`]);
  expect(screen.getAllByRole("listitem").map(({ textContent }) => textContent)).toEqual([
    `${HOST}/new0 used · never expiresCopiedTurn off`,
    expect.stringContaining(`${HOST}/old`),
  ]);
});

test.each([
  ["that was turned off", ok(null), 0, null],
  ["that somebody else has turned off", refusal("not_found"), 0, null],
  ["that still works", refusal("forbidden"), 1, "Not you."],
])("a link %s", async (_, answer, left, toast) => {
  await open([aLink("moth")]);
  host.answers("constellations.request", answer);
  await press(`Turn off ${HOST}/moth`);
  expect([screen.queryAllByRole("listitem").length, useToast.getState().toast]).toEqual([
    left,
    toast,
  ]);
});

test("whoever may not invite is told so, and nothing is asked", async () => {
  await openSettingsAt("invites", aConstellation());
  expect(isShown("Your role can’t invite people here.")).toBe(true);
  expect(calls()).toHaveLength(1);
});
