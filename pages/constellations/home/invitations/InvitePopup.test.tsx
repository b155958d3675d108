import { render } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { host } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { press } from "../../../../tests/pages/person";
import { aSession } from "../../../../tests/pages/signIn";
import { aFriend } from "../../../../tests/records";
import { startSession } from "../../../foundation/answers/session";
import { useToast } from "../../../foundation/toast";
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
const [onOpen, onClose] = [vi.fn(), vi.fn()];
const REQUESTED = "Request sent. A moderator of Moths will let you in.";

beforeEach(() => {
  vi.clearAllMocks();
  startSession(aSession());
  render(<InvitePopup invite={invite} onOpen={onOpen} onClose={onClose} />);
});

test.each([
  ["leads up", "Join", ok(null), { opened: ["moths"], told: null, closed: 1 }],
  [
    "may become a request",
    "Join",
    ok({ requested: true }),
    { opened: [], told: REQUESTED, closed: 1 },
  ],
  [
    "stays after a failure",
    "Join",
    NOT_REACHED,
    { opened: [], told: NOT_REACHED.message, closed: 0 },
  ],
  [
    "goes when declined, also in vain",
    "Decline",
    NOT_REACHED,
    { opened: [], told: null, closed: 1 },
  ],
])("an invite %s", async (_, name, answer, outcome) => {
  host.answers("constellations.request", answer);
  await press(name);
  const [opened, told] = [onOpen.mock.calls.flat(), useToast.getState().toast];
  expect({ opened, told, closed: onClose.mock.calls.length }).toEqual(outcome);
});
