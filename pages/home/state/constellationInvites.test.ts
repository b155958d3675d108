import { expect, test, vi } from "vitest";
import type { ConstellationInvite } from "../../../bridge/records/constellations/Constellation";
import { host } from "../../../tests/pages/host";
import { happens, notified, ok, openMainScreen, setFocused } from "../../../tests/pages/mainScreen";
import { aFriend, aUser } from "../../../tests/records";
import { playSound } from "../../foundation/sounds/playback";
import { useNewInvites } from "./constellationInvites";

vi.mock("../../foundation/sounds/playback");

const mark = { color: "ember", iconVersion: null, memberCount: 1 } as const;
const invited = (id: string, constellationId: string) => {
  const invite: ConstellationInvite = {
    id,
    constellationId,
    name: "Moths",
    by: aFriend(),
    ...mark,
  };
  return { type: "constellation:invited", invite } as const;
};
const waiting = () =>
  useNewInvites
    .getState()
    .map(({ id }) => id)
    .join("");

/** As the server lists them. */
function serverHas(...ids: string[]): void {
  const constellation = { id: "c", name: "Moths", ...mark };
  const invites = ids.map((id) => ({ id, constellation, by: aFriend() }));
  host.answers(
    "constellations.request",
    ok({ constellations: [], invites, pins: [], news: [], folders: [] }),
  );
}

test("an invite notifies from behind; the newest of a constellation counts, and only four wait", async () => {
  await openMainScreen();
  const longId = "1".repeat(80);
  await happens(invited(longId, "a"));
  const buttons = [{ id: "open" }, { id: "not-now" }];
  const title = "Theo invited you to Moths";
  expect(notified()).toMatchObject([{ title, body: "1 member", rich: { buttons } }]);
  expect(notified()[0]?.key).toHaveLength(60);

  setFocused(true);
  await happens(invited("2", "b"), invited("3", "a"));
  expect([waiting(), notified().length]).toEqual(["23", 1]);
  expect(
    vi.mocked(playSound).mock.calls.filter(([sound]) => sound === "friendRequest"),
  ).toHaveLength(3);
  await happens(invited("4", "c"), invited("5", "d"), invited("6", "e"));
  expect(waiting()).toBe("3456");
});

test("an invite that I have answered elsewhere goes", async () => {
  serverHas("1");
  await openMainScreen();
  await happens(invited("1", "a"), invited("2", "b"));
  serverHas("1", "2");
  await happens({ type: "constellations:changed" });
  expect(waiting()).toBe("12");
  serverHas("2");
  await happens({ type: "constellations:changed" });
  expect(waiting()).toBe("2");
});

test("whose family comes to manage their account sees none any more", async () => {
  await openMainScreen();
  await happens(invited("1", "a"));
  expect([waiting(), notified().length]).toEqual(["1", 1]);
  host.answers("auth.me", aUser({ restricted: true }));
  await happens({ type: "account:changed" });
  await happens(invited("2", "b"));
  expect([waiting(), notified().length]).toEqual(["", 1]);
});
