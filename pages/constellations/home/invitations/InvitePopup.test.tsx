import { render } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { host } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { press } from "../../../../tests/pages/person";
import { aSession } from "../../../../tests/pages/signIn";
import { aFriend } from "../../../../tests/records";
import { startSession } from "../../../foundation/answers/session";
import { InvitePopup } from "./InvitePopup";

const invite = {
  id: "i",
  constellationId: "moths",
  name: "Moths",
  color: "violet",
  iconVersion: null,
  memberCount: 2,
  by: aFriend(),
} as const;
const [onJoined, tell, onClose] = [vi.fn(), vi.fn(), vi.fn()];

beforeEach(() => {
  vi.clearAllMocks();
  startSession(aSession());
  render(<InvitePopup invite={invite} onJoined={onJoined} tell={tell} onClose={onClose} />);
});

const REQUESTED = "Request sent. A moderator of Moths will let you in.";

test.each([
  ["leads up", "Join", ok(null), { joined: ["moths"], told: [], closed: 1 }],
  [
    "may become a request",
    "Join",
    ok({ requested: true }),
    { joined: [], told: [REQUESTED], closed: 1 },
  ],
  [
    "stays after a failure",
    "Join",
    NOT_REACHED,
    { joined: [], told: [NOT_REACHED.message], closed: 0 },
  ],
  ["goes when declined, also in vain", "Decline", NOT_REACHED, { joined: [], told: [], closed: 1 }],
])("an invite %s", async (_, name, answer, outcome) => {
  host.answers("constellations.request", answer);
  await press(name);
  const [joined, told] = [onJoined.mock.calls.flat(), tell.mock.calls.flat()];
  expect({ joined, told, closed: onClose.mock.calls.length }).toEqual(outcome);
});

test("whoever has gone on since is not led away", async () => {
  const answer = host.holds("constellations.request");
  await press("Join");
  window.dispatchEvent(new Event("pointerdown"));
  await answer(ok(null));
  expect([onJoined.mock.calls, onClose.mock.calls.length]).toEqual([[], 1]);
});
