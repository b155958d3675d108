// A game master plays music, and a player hears the same point of it.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { wav } from "../../dev/server/media/music";
import { journey } from "./support/journey";
import { button, chooseFile } from "./support/steps";
import { gatherTwo, startAtTable } from "./support/tabletop";

const SECONDS = 120;
const RATE = 8000;

/** Runs in the page: the player of a table is in no document. */
function keepPlayers(): void {
  const players: HTMLAudioElement[] = [];
  Object.assign(window, { players });
  window.Audio = class extends Audio {
    constructor(file?: string) {
      super(file);
      players.push(this);
    }
  };
}

/** Those that have the table's music, with the time at which each would have begun to be where it is. */
const playersOf = (page: Page) =>
  page.evaluate(() => {
    const { players } = window as unknown as { players: HTMLAudioElement[] };
    return players
      .filter(({ src }) => src.includes("campfire"))
      .map(({ paused, currentTime, duration, volume }) => ({
        sounds: !paused,
        at: currentTime,
        begun: Date.now() / 1000 - currentTime,
        duration,
        volume,
      }));
  });

journey("a track is uploaded, and both hear the same point of it", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat);
  const before = (_: unknown, page: Page) => page.addInitScript(keepPlayers);
  const [hers, his] = await startAtTable(stage, campaign, milo, { before });
  const both = [hers, his];

  await button(hers, "Music and ambience").click();
  const buffer = wav(new Float32Array(RATE * SECONDS), RATE);
  await chooseFile(button(hers, "Upload music"), {
    name: "Rain on tin.wav",
    mimeType: "audio/wav",
    buffer,
  });
  await hers.getByText("2:00").waitFor();
  await button(hers, "Play Rain on tin").click();

  /** Both sound, by one player each, and so near each other that nobody hears a difference. */
  const expectInStep = () =>
    expect
      .poll(async () => {
        const players = (await Promise.all(both.map(playersOf))).flat();
        const [one, other] = players.map(({ begun }) => begun);
        const apart = Math.abs((one ?? 0) - (other ?? Infinity)) % SECONDS;
        const isNear = Math.min(apart, SECONDS - apart) < 3;
        return [players.map(({ sounds }) => sounds), isNear];
      })
      .toEqual([[true, true], true]);
  await expectInStep();
  await his.getByText("Rain on tin").waitFor();

  await button(hers, "Pause music").click();
  await button(his, "Music and ambience").click();
  await his.getByText("Rain on tin (paused)").waitFor();
  server.stepMusic(wren, campaign, { op: "seek", position: 80, volume: 0.5 });
  await his.getByLabel("Mute the music for me").check();
  const waits = { sounds: false, at: 80, duration: SECONDS };
  await expect.poll(() => playersOf(hers)).toMatchObject([{ ...waits, volume: 0.4 }]);
  await expect.poll(() => playersOf(his)).toMatchObject([{ ...waits, volume: 0 }]);
  await hers.getByRole("tabpanel").getByRole("button", { name: "Play", exact: true }).click();
  await expectInStep();

  // Whoever leaves hears nothing more of it, and the others go on.
  await button(his, "Leave table").click();
  await expect.poll(() => playersOf(his)).toEqual([]);
  expect(await playersOf(hers)).toMatchObject([{ sounds: true }]);
  await button(hers, "Delete Rain on tin").click();
  await hers.getByRole("alertdialog").getByRole("button", { name: "Delete" }).click();
  await hers.getByText("Nothing playing").waitFor();
  await expect.poll(() => playersOf(hers)).toMatchObject([{ sounds: false }]);
});
