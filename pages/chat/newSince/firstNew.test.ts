import { expect, test } from "vitest";
import { aMessage } from "../../../tests/records";
import { firstNewIn } from "./firstNew";

const SINCE = "2025-03-03T12:00:00.000Z";
const KINDS = {
  old: { createdAt: SINCE },
  theirs: {},
  mine: { senderId: "me" },
  joined: { event: { type: "cxJoined", name: "Pond Watch" } as const },
};

test.each<[string, number]>([
  ["old theirs mine theirs", 1],
  ["theirs theirs", 0],
  ["old mine theirs", 2],
  ["old joined theirs", 2],
  ["old mine joined", -1],
  ["old old", -1],
])("the first new message of: %s", (kinds, index) => {
  const messages = kinds.split(" ").map((kind, place) =>
    aMessage({
      id: `${place}`,
      createdAt: "2025-03-03T12:00:00.001Z",
      ...KINDS[kind as keyof typeof KINDS],
    }),
  );
  expect(firstNewIn(messages, SINCE, "me")).toBe(messages[index]?.id);
});
