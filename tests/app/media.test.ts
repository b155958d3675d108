import { randomUUID } from "node:crypto";
import { readFileSync } from "node:fs";
import { basename, join } from "node:path";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import type { Nimbro } from "../../bridge/contract";
import type { VoiceInfo } from "../../bridge/records/Attachment";
import { paint } from "../../dev/server/media/paint";
import { type Journey, journey } from "./support/journey";
import { recordVideo } from "./support/recordVideo";
import { signIn, signOut, startAsWren } from "./support/steps";

declare const nimbro: Nimbro;

const PHOTO = paint("dusk", { width: 96, height: 96 });
const SOUND = readFileSync(join(import.meta.dirname, "../../resources/sounds/login-duskwing.ogg"));

/** Wren, in a chat with Milo, and a way to send files there. */
async function startInChat(stage: Journey) {
  const { app, wren } = await startAsWren(stage);
  const milo = stage.server.addPerson({ username: "milo" });
  const { id: chat } = stage.server.addChat({ members: [wren, milo] });

  async function send(name: string, bytes: Iterable<number>, voice?: VoiceInfo) {
    const attachment = await app.page.evaluate(
      async ({ chat, name, bytes, voice }) => {
        const data = new Uint8Array(bytes).buffer;
        const upload = await nimbro.conversations.upload(chat, data, name, voice);
        if (!upload.ok) throw new Error(upload.message);
        await nimbro.conversations.send(chat, "Look", undefined, [upload.data.id]);
        return upload.data;
      },
      { chat, name, bytes: [...bytes], voice },
    );
    const address = (variant: string) =>
      `nimbro-media://attachments/${chat}/${attachment.id}/${variant}`;
    return { attachment, address };
  }
  return { app, wren, chat, send };
}

/** The picture's width; null when it fails to load. One that is asked for across origins is read back. */
const showPicture = (page: Page, address: string, crossOrigin: "anonymous" | null = null) =>
  page.evaluate(
    async ({ address, crossOrigin }) => {
      const picture = Object.assign(new Image(), { crossOrigin, src: address });
      if ((await picture.decode().catch(() => null)) === null) return null;
      const surface = document.createElement("canvas").getContext("2d");
      surface?.drawImage(picture, 0, 0);
      return crossOrigin && !surface?.getImageData(0, 0, 1, 1).data[3] ? 0 : picture.naturalWidth;
    },
    { address, crossOrigin },
  );

const statusOf = (page: Page, address: string) =>
  page.evaluate((address) => fetch(address).then(({ status }) => status), address);

journey("a picture is fetched once for each sign-in, and never for nobody", async (stage) => {
  const { server } = stage;
  const { app, wren } = await startAsWren(stage);
  const { page } = app;
  const milo = server.addPerson({ username: "milo", photo: PHOTO });
  const avatar = `nimbro-media://avatars/${milo.id}/${milo.avatarVersion}`;
  const fetches = () => server.requestsTo(`GET /avatars/${milo.id}/:version`).length;

  expect(await showPicture(page, avatar)).toBe(96);
  expect(await showPicture(page, avatar, "anonymous")).toBe(96);
  expect(fetches()).toBe(1);

  stage.allowError(/status of 404.*nimbro-media:/);
  const missing = `nimbro-media://avatars/${milo.id}/${randomUUID()}`;
  expect(await showPicture(page, missing)).toBeNull();
  expect(await showPicture(page, missing, "anonymous")).toBeNull();
  expect(await statusOf(page, `${avatar}?again`)).toBe(404);

  const before = fetches();
  await signOut(page);
  expect(await statusOf(page, avatar)).toBe(401);
  await signIn(page, wren);
  expect([await statusOf(page, avatar), fetches()]).toEqual([200, before + 1]);

  const giant = server.addPerson({ username: "giant", photo: new Uint8Array(2 * 1024 * 1024 + 1) });
  const tooLarge = `nimbro-media://avatars/${giant.id}/${giant.avatarVersion}`;
  expect(await statusOf(page, tooLarge)).toBe(502);
});

journey("a photo shows, a voice note decodes, and a video plays from ranges", async (stage) => {
  const { app, send } = await startInChat(stage);
  const { page } = app;

  const photo = await send("dusk.png", PHOTO);
  expect(await showPicture(page, photo.address("preview"))).toBe(96);

  const note = await send("voice.ogg", SOUND, { durationMs: 2000, peaks: [40, 90] });
  const heard = await page.evaluate(async (address) => {
    const response = await fetch(address);
    const sound = await new AudioContext().decodeAudioData(await response.arrayBuffer());
    return { type: response.headers.get("content-type"), lasts: sound.duration > 0 };
  }, note.address("voice"));
  expect(heard).toEqual({ type: "audio/ogg", lasts: true });

  const recording = await page.evaluate(recordVideo);
  const clip = await send("clip.webm", recording);
  const seen = await page.evaluate(async (src) => {
    const player = Object.assign(document.createElement("video"), { src });
    await player.play();
    await new Promise((ended) => player.addEventListener("ended", ended));
    const part = await fetch(src, { headers: { Range: "bytes=10-19" } });
    const bytes = [...new Uint8Array(await part.arrayBuffer())];
    return { width: player.videoWidth, range: part.headers.get("content-range"), bytes };
  }, clip.address("video"));
  expect(seen).toEqual({
    width: 64,
    range: `bytes 10-19/${recording.length}`,
    bytes: recording.slice(10, 20),
  });
  const [first] = stage.server.requestsTo("GET /conversations/:chat/attachments/:id/video");
  expect(first).toMatchObject({ headers: { range: "bytes=0-" }, status: 206 });
});

journey("a file is saved where the person says, and shown in its folder", async (stage) => {
  const { app, chat, send } = await startInChat(stage);
  const { page, system } = app;
  const { attachment } = await send("notes.txt", Buffer.from("Bring a lantern"));
  const path = join(stage.dataFolder(), "for tonight.txt");

  const saving = page.evaluate(({ chat, file }) => nimbro.files.save(chat, file), {
    chat,
    file: { ...attachment, name: "../con.txt" },
  });
  await expect.poll(() => system.saveDialogs()).toMatchObject([{ windowId: 1 }]);
  expect((await system.saveDialogs()).map((each) => basename(each.suggested))).toEqual([
    "_con.txt",
  ]);
  await system.answerSaveDialog(path);
  expect(await saving).toEqual({ ok: true, data: { path } });
  expect(readFileSync(path, "utf8")).toBe("Bring a lantern");

  for (const wanted of [stage.dataFolder(), path]) {
    await page.evaluate((wanted) => nimbro.files.showInFolder(wanted), wanted);
  }
  await expect.poll(() => system.shownInFolder()).toEqual([path]);
});
