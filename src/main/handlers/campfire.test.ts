/*
 * Checks which campfire files are sent up and with what message the rest are turned down, then
 * that dragging a token sends rounded positions over the socket.
 */
import { expect, test } from "vitest";
import { bytes, ID, invalid, MIB, startOperations, upload } from "../../../tests/host/operations";
import { until } from "../../../tests/host/session";

const PNG = "image/png";
const FILES = `POST /campfire/campaigns/${ID}/files`;

test("a file goes up when it suits its kind", async () => {
  const { expectSent, expectRefused } = await startOperations("campfire");
  // 25 MiB is exactly the most a map may have, and the type goes out in lower case.
  await expectSent([
    [["upload", ID, "map", bytes(25 * MIB), PNG], `${FILES}?kind=map`, upload(PNG, 25 * MIB)],
    [
      ["upload", ID, "audio", bytes(1), "AUDIO/MPEG"],
      `${FILES}?kind=audio`,
      upload("audio/mpeg", 1),
    ],
  ]);
  // "constructor" is a name that plain objects inherit, so it must not be mistaken for a known
  // kind.
  await expectRefused([
    ["upload", "..", "map", bytes(1), PNG],
    ["upload", ID, "constructor", bytes(1), PNG],
    ["upload", ID, ["map"], bytes(1), PNG],
    ["upload", ID, "map", "bytes", PNG],
  ]);
  // The empty map with an audio type is told about its type, not its size, so the type is judged
  // first.
  for (const [kind, size, type, message] of [
    ["map", 25 * MIB + 1, PNG, "Map pictures can be up to 25 MB."],
    ["token", 8 * MIB + 1, PNG, "Token pictures can be up to 8 MB."],
    ["audio", 20 * MIB + 1, "audio/ogg", "Music files can be up to 20 MB."],
    ["handout", 0, PNG, "That file is empty."],
    ["map", 0, "audio/ogg", "Pictures can be PNG, JPEG, WebP or GIF."],
    ["audio", 1, null, "Music can be MP3, Ogg, M4A or WAV."],
  ] as const) {
    await expectRefused([["upload", ID, kind, bytes(size), type]], invalid(message));
  }
});

test("a drag goes over the socket in whole numbers", async () => {
  const { call, server, goOnline } = await startOperations("campfire");
  await goOnline();
  await call("move", ID, Number.NaN, 1);
  await call("move", ID, 1, "2");
  await call("move", "token", 1, 2);
  await call("move", ID, 10.5, -2.5);
  // The list must match in length too, so this also shows that the three bad moves before it sent
  // nothing.
  await until(() =>
    expect(server.heard).toMatchObject([
      { event: "campfire:move", payload: { tokenId: ID, x: 11, y: -2 } },
    ]),
  );
});
