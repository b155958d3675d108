import { expect, test } from "vitest";
import { aCall, aCurrentCall } from "../../../tests/records";
import type { CurrentCall } from "./records";
import { hear } from "./sounds";

/** A call with these in it beside me, or one that is over. */
const inCall = (kind: CurrentCall["chat"]["kind"], others: string[] | null, id = "first") =>
  others &&
  aCurrentCall({
    chat: { ...aCurrentCall().chat, kind },
    call: aCall({
      id,
      members: others.map((userId) => ({ userId, state: "joined", ringingUntil: null })),
    }),
  });

test.each<[string, (CurrentCall | null)[], string[][]]>([
  [
    "a direct call",
    [inCall("dm", []), inCall("dm", ["theo"]), inCall("dm", []), inCall("dm", null)],
    [[], ["callConnected"], [], ["callEnded"]],
  ],
  ["one that nobody has answered", [inCall("dm", []), inCall("dm", null)], [[], []]],
  [
    "a group, where one person takes the place of another",
    [
      inCall("group", ["theo"]),
      inCall("group", ["theo", "noor"]),
      inCall("group", ["noor", "ben"]),
    ],
    [["callConnected"], ["memberJoined"], ["memberJoined", "memberLeft"]],
  ],
  [
    "a nebula that is empty",
    [inCall("nebula", []), inCall("nebula", []), inCall("nebula", null)],
    [["callConnected"], [], []],
  ],
  [
    "one call after the other",
    [inCall("dm", ["theo"]), inCall("dm", ["noor"], "second")],
    [["callConnected"], ["callEnded", "callConnected"]],
  ],
])("what %s sounds like", (_what, course, sounds) => {
  let last: ReturnType<typeof hear>[1] = null;
  const heard = course.map((current) => {
    const [now, next] = hear(last, current);
    last = next;
    return now;
  });
  expect(heard).toEqual(sounds);
});
