/*
 * Checks the requests for setting a constellation's pictures and for adding emoji and stickers,
 * then which bad input is simply refused and which gets a message about size.
 */
import { test } from "vitest";
import {
  bytes,
  ID,
  invalid,
  letters,
  MIB,
  startOperations,
  upload,
} from "../../../tests/host/operations";

const PNG = "image/png";
const HOME = `/constellations/${ID}`;
const EMOJI = { kind: "emoji", name: "" };

test("icons, banners, emoji and stickers are checked and uploaded", async () => {
  const { expectSent, expectRefused } = await startOperations("constellations");
  const sticker = { kind: "sticker", name: "a b&c", outside: false, cutout: true };
  // Options left out show their defaults, outside=1 and cutout=0. The name "a b&c" is sent as
  // "a+b%26c", so it stays one parameter.
  await expectSent([
    [["setIcon", ID, bytes(1), PNG], `PUT ${HOME}/icon`, upload(PNG, 1)],
    [["setIcon", ID, bytes(1), PNG, "banner"], `PUT ${HOME}/banner`, upload(PNG, 1)],
    [
      ["addEmoji", ID, bytes(2 * MIB), PNG, EMOJI],
      `POST ${HOME}/emoji?kind=emoji&name=&outside=1&cutout=0`,
      upload(PNG, 2 * MIB),
    ],
    [
      ["addEmoji", ID, bytes(1), PNG, sticker],
      `POST ${HOME}/emoji?kind=sticker&name=a+b%26c&outside=0&cutout=1`,
      upload(PNG, 1),
    ],
  ]);
  // Two of these also carry empty files, yet get the plain refusal: a wrong target or missing
  // options count before size. Types must match in case here.
  await expectRefused([
    ["setIcon", ID, bytes(1), "IMAGE/PNG"],
    ["setIcon", ID, bytes(0), PNG, "roles"],
    ["setIcon", "..", bytes(1), PNG],
    ["addEmoji", "..", bytes(1), PNG, EMOJI],
    ["addEmoji", ID, bytes(0), PNG, null],
    ["addEmoji", ID, bytes(1), PNG, { ...EMOJI, name: letters(61) }],
    ["addEmoji", ID, bytes(1), PNG, { ...EMOJI, kind: "gif" }],
  ]);
  await expectRefused([["setIcon", ID, bytes(0), PNG]], invalid("Photos can be up to 8 MB."));
  // Tries both sides of the range: no bytes at all, and one more than 2 MiB.
  await expectRefused(
    [0, 2 * MIB + 1].map((size) => ["addEmoji", ID, bytes(size), PNG, EMOJI]),
    invalid("Pictures can be up to 2 MB (emoji up to 512 KB)."),
  );
});
