/*
 * Draws a chat with attachments that Suki has sent: photos, cards for video, voice and files, and
 * media that can't be played. Each scene gives a function that makes its uploads, and the messages
 * are on the server before the reader signs in. Afterwards a scene may press some controls to
 * bring out a state.
 */
import { readFileSync } from "node:fs";
import type { Attachment, VoiceInfo } from "../../../bridge/records/Attachment";
import { paint } from "../../../dev/server/media/paint";
import { button, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

const TUNE = new URL("../../../resources/sounds/login-duskwing.ogg", import.meta.url);
/**
 * A made-up waveform of 48 bars, from 0 to 100. Squaring keeps it from going below zero: bar 0
 * gives 0, and bar 3 gives 96.
 */
const PEAKS = Array.from({ length: 48 }, (_, bar) => Math.round(100 * Math.sin(bar / 2.2) ** 2));

type Upload = (name: string, bytes: Buffer, voice?: VoiceInfo) => Attachment;

/** Opens a chat in which Suki has sent these, a message for each list. */
async function received({ page, server, me }: Props, make: (upload: Upload) => Attachment[][]) {
  const suki = server.addPerson({ username: "suki", displayName: "Suki Moss" });
  const chat = server.addChat({ members: [me, suki], messages: [[me, "How was the pond?"]] });
  // The uploads are bound to Suki and this chat, so a scene names just the file. Each inner list
  // becomes one message without text.
  for (const attachments of make((...file) => server.upload(suki, chat, ...file))) {
    server.say(suki, chat, "", { attachments });
  }
  await signIn(page, me);
  await page.getByRole("button", { name: "Suki Moss" }).first().click();
  await page.getByText("How was the pond?").waitFor();
  // An image that failed counts as complete too, so the scene with broken files doesn't wait
  // forever.
  await page.waitForFunction(() => [...document.images].every(({ complete }) => complete));
}

/**
 * Painted from its name.
 */
const photo = (upload: Upload, name: string, width = 480, height = 320) =>
  upload(name, paint(name, { width, height }));

export const scenes: Scenes = {
  "attachments-photos": (props) =>
    received(props, (upload) => [
      [Object.assign(photo(upload, "moth.png", 96, 96), { sticker: true })],
      ["pond.png", "reeds.png", "ridge.png"].map((name) => photo(upload, name)),
    ]),

  async "attachments-cards"(props) {
    await received(props, (upload) => {
      // A function, as each message needs an upload of its own.
      const voice = () =>
        upload("voice.ogg", readFileSync(TUNE), { durationMs: 8000, peaks: PEAKS });
      const video = { width: 1280, height: 640, durationMs: 42_000 };
      // One byte is enough for the clip, which isn't played here. The document's 2.5 million bytes
      // are there for its size on the card.
      return [
        [Object.assign(upload("clip.mp4", Buffer.alloc(1)), { video })],
        [voice()],
        [voice()],
        [upload("Field notes on the flashing of fireflies, second draft.pdf", Buffer.alloc(2.5e6))],
      ];
    });
    // Moves the first voice message off its start, and the next line changes its speed, so it
    // differs from the second.
    await props.page.getByRole("slider").first().press("ArrowRight");
    await button(props.page, "Playback speed 1×").first().click();
  },

  async "attachments-failures"(props) {
    const { page } = props;
    // Zeros, which no decoder takes for a picture, video or sound.
    const junk = Buffer.alloc(64);
    await received(props, (upload) => {
      const video = { width: 90, height: 160, durationMs: 3000 };
      // The size and length are set by hand, since they can't be read from such bytes.
      return [
        [Object.assign(upload("pond.png", junk), { kind: "image", width: 240, height: 120 })],
        [Object.assign(upload("clip.mp4", junk), { video })],
        [upload("voice.webm", junk, { durationMs: 8000, peaks: PEAKS })],
      ];
    });
    await page.getByRole("button", { name: "Play video" }).click();
    await button(page, "Play voice message").click();
    // Both failures come some time after the clicks, so the scene waits for each message.
    await page.getByText("Couldn't play").waitFor();
    await button(page, "Download it").waitFor();
  },
};
