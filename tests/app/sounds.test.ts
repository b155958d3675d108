import { expect } from "vitest";
import { APP_SOUND_FILES } from "../../pages/foundation/sounds/catalogue";
import { SOUNDS } from "../../scripts/sounds/families/all";
import { faultsOf } from "../../scripts/sounds/measure";
import { changeSettings } from "./support/bridge";
import { openGallery } from "./support/gallery";
import { expectAccessible, journey } from "./support/journey";
import { builtSounds, decodeSound, listenToSounds } from "./support/sounds";
import { arrive, button, signIn, signInForm, signOut } from "./support/steps";

const files = (...names: string[]) => names.map((name) => expect.stringContaining(name));

journey("coming and going are heard, but a start at login is unseen and silent", async (stage) => {
  const { before, started, ended } = listenToSounds();
  const wren = stage.server.addPerson({ username: "wren" });
  const first = await stage.start({ before });
  await signIn(first.page, wren);
  await expect.poll(() => ended).toEqual(files("duskwing"));
  await changeSettings(first.page, { sounds: { logout: "hushHum" } });

  const { page, system } = await stage.restart(first, { before, args: ["--hidden"] });
  await arrive(page, wren);
  expect(await system.windows()).toMatchObject([{ visible: false }]);

  await system.chooseInTray("Open Nimbro");
  await signOut(page);
  await expect.poll(() => ended).toEqual(files("duskwing", "hush-hum"));
  expect(started).toEqual(ended);
});

journey("every sound ships, and is still good once the browser has decoded it", async (stage) => {
  const { page } = await stage.start();
  await signInForm(page).waitFor();
  const built = new Map(builtSounds().map(({ name, address }) => [name, address]));
  expect([...built.keys()].sort()).toEqual(SOUNDS.map(({ name }) => name).sort());

  for (const { name, family } of SOUNDS) {
    const samples = await decodeSound(page, built.get(name) ?? "");
    const listed = Object.values(APP_SOUND_FILES).find(({ file }) => file.endsWith(`/${name}.ogg`));
    expect.soft(faultsOf(samples, family, listed?.loop), name).toEqual([]);
  }
});

journey("a ring goes round until another sound takes over", async (stage) => {
  const { page } = await stage.start();
  await signInForm(page).waitFor();
  const gallery = await openGallery(page, "sounds");
  const sources = await gallery.evaluateHandle(() => {
    const seen: string[] = [];
    const { start } = AudioBufferSourceNode.prototype;
    AudioBufferSourceNode.prototype.start = function (this: AudioBufferSourceNode) {
      seen.push(this.loop ? `every ${this.loopEnd.toFixed(2)}` : "once");
      this.addEventListener("ended", () => seen.push("ended"));
      start.call(this);
    };
    return seen;
  });

  await button(gallery, "Doo-wop").click();
  await expect.poll(() => sources.jsonValue()).toContain("every 2.40");
  await button(gallery, "Pebble").click();
  await expect.poll(() => sources.jsonValue()).toEqual(["every 2.40", "ended"]);
  await button(gallery, "Radio").click();
  await expect.poll(() => sources.jsonValue()).toHaveLength(6);
  await expectAccessible(gallery);
});
