import { expect, test } from "vitest";
import { aMessage, anAttachment } from "../../../tests/records";
import { applyUpdate, preview } from "./messages";

test("an update reaches the message and its quotes, and leaves the others as they are", () => {
  const quoted = aMessage({ id: "a", attachments: [anAttachment(), anAttachment()] });
  const reply = aMessage({ id: "b", replyTo: preview(quoted) });
  const other = aMessage({ id: "c" });
  const edited = aMessage({ id: "a", body: "x".repeat(300) });

  const list = applyUpdate([quoted, reply, other], edited);

  expect(list[0]).toBe(edited);
  expect(list[1]?.replyTo).toEqual({
    id: "a",
    senderId: quoted.senderId,
    body: "x".repeat(200),
    deleted: false,
    attachment: { kind: "file", name: "notes.txt", count: 2, voice: false },
  });
  expect(list[2]).toBe(other);
  expect(applyUpdate([other], edited)).toEqual([other]);
});
