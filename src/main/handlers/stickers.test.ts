/*
 * Follows stickers through listing, making, sending and removing, and checks what is refused on
 * the way.
 */
import { test } from "vitest";
import {
  bytes,
  ID,
  invalid,
  MIB,
  OTHER_ID,
  startOperations,
  upload,
} from "../../../tests/host/operations";
import { aMessage } from "../../../tests/records";

test("stickers are listed, made from a photo, sent and removed", async () => {
  // One answer serves all the calls: each operation has to read its own field from it, which is
  // why the expected results differ below.
  const reply = { stickers: [{ id: ID }], sticker: { id: ID }, message: aMessage() };
  const { expectSent, expectRefused } = await startOperations("stickers", reply);
  const send = `POST /stickers/${ID}/send`;

  await expectSent([[["list"], "GET /stickers"]], reply.stickers);
  await expectSent(
    [[["make", bytes(9)], "POST /stickers", upload("application/octet-stream", 9)]],
    reply.sticker,
  );
  await expectSent(
    [
      [["send", ID, OTHER_ID, null], send, { conversationId: OTHER_ID }],
      [["send", ID, OTHER_ID, ID], send, { conversationId: OTHER_ID, replyToId: ID }],
    ],
    reply.message,
  );
  await expectSent([[["remove", ID], `DELETE /stickers/${ID}`]]);

  // One byte past the limit gets a reason. An empty photo gets the plain refusal, and "..", which
  // would change the path, is no valid id.
  await expectRefused([["make", bytes(15 * MIB + 1)]], invalid("Pick a photo under 15 MB."));
  await expectRefused([
    ["make", bytes(0)],
    ["remove", ".."],
    ["send", ID],
  ]);
});
