/*
 * Checks uploads to a conversation: attachments, voice messages and the group photo. The first
 * tests cover the raw body, the query and the size limits, which depend on the kind of file. The
 * others cover arguments that are refused outright and the rules for pictures. Too large or empty
 * files get a reason to show, other bad arguments the plain refusal.
 */
import { test } from "vitest";
import {
  bytes,
  type Call,
  ID,
  invalid,
  letters,
  MIB,
  OTHER_ID,
  startOperations,
  upload,
} from "../../../tests/host/operations";
import { anAttachment } from "../../../tests/records";

const CHAT = `/conversations/${ID}`;
const RAW = "application/octet-stream";
/**
 * A duration with a fraction is allowed and is rounded for the query: 1234.5 becomes 1235.
 */
const VOICE = { durationMs: 1234.5, peaks: [0, 100, 7] };

test("an attachment goes up as raw bytes, with its name and waveform in the query", async () => {
  const attachment = anAttachment({ id: OTHER_ID });
  const { expectSent } = await startOperations("conversations", { attachment });
  const post = `POST ${CHAT}/attachments?name=`;
  // The 30 MiB clip passes because its ending makes it a video, even in capitals; another file
  // could have 25 MiB at most. The voice message has exactly its largest size, 6 MiB.
  await expectSent(
    [
      [["upload", ID, bytes(3), "a b&c.txt"], `${post}a%20b%26c.txt`, upload(RAW, 3)],
      [["upload", ID, bytes(30 * MIB), "clip.MOV"], `${post}clip.MOV`, upload(RAW, 30 * MIB)],
      [
        ["upload", ID, bytes(6 * MIB), "v.webm", VOICE],
        `${post}v.webm&voice=1&duration=1235&peaks=0,100,7`,
        upload(RAW, 6 * MIB),
      ],
    ],
    attachment,
  );
  await expectSent([[["removeUpload", ID, OTHER_ID], `DELETE ${CHAT}/attachments/${OTHER_ID}`]]);
});

// Each size but the first is one byte over its limit. The limit follows the name and the waveform:
// .mkv counts as an ordinary file with 25 MiB, .mp4 as a video with 64 MiB, and a file that comes
// with VOICE has 6 MiB.
test.each([
  [0, "a.txt", undefined, "That file is empty."],
  [25 * MIB + 1, "clip.mkv", undefined, "Files can be up to 25 MB (videos up to 64 MB)."],
  [64 * MIB + 1, "clip.mp4", undefined, "Videos can be up to 64 MB."],
  [6 * MIB + 1, "v.webm", VOICE, "Voice messages can be up to 5 minutes."],
])("%i bytes named %s are turned down with a reason", async (size, name, voice, message) => {
  const { expectRefused } = await startOperations("conversations");
  await expectRefused([["upload", ID, bytes(size), name, voice]], invalid(message));
});

test("an upload that is off is refused", async () => {
  const { expectRefused } = await startOperations("conversations");
  // A voice of null is refused, though it may be left out. Of the rest, durations of 199 and
  // 305001 are out of range and NaN is no duration. Peaks fail if there are 65 of them, if one is
  // over 100 or if one is not a whole number.
  await expectRefused([
    ["upload", ID, "text", "a.txt"],
    ["upload", ID, bytes(1), letters(1001)],
    ["upload", ID, bytes(1), "v", null],
    ["upload", ID, bytes(1), "v", { ...VOICE, durationMs: 199 }],
    ["upload", ID, bytes(1), "v", { ...VOICE, durationMs: 305_001 }],
    ["upload", ID, bytes(1), "v", { ...VOICE, durationMs: Number.NaN }],
    ["upload", ID, bytes(1), "v", { ...VOICE, peaks: Array(65).fill(1) }],
    ["upload", ID, bytes(1), "v", { ...VOICE, peaks: [101] }],
    ["upload", ID, bytes(1), "v", { ...VOICE, peaks: [2.5] }],
  ]);
});

test("a picture keeps its type, and has 1 byte to 8 MiB", async () => {
  const { expectSent, expectRefused } = await startOperations("conversations");
  const photo = (size: number, type = "image/png"): Call => [
    "setGroupPhoto",
    ID,
    bytes(size),
    type,
  ];
  await expectSent([
    [photo(8 * MIB), `PUT ${CHAT}/photo`, upload("image/png", 8 * MIB)],
    [["removeGroupPhoto", ID], `DELETE ${CHAT}/photo`],
  ]);
  // Empty and too large share one reason, which names the upper limit.
  await expectRefused([photo(0), photo(8 * MIB + 1)], invalid("Photos can be up to 8 MB."));
  // The first photo is both empty and of a wrong type and gets the plain refusal, so the type is
  // judged before the size. A list of numbers doesn't count as bytes.
  await expectRefused([photo(0, "image/bmp"), ["setGroupPhoto", ID, [1], "image/png"]]);
});
