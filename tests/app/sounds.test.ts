import { expect } from "vitest";
import { changeSettings } from "./support/bridge";
import { journey } from "./support/journey";
import { listenToSounds } from "./support/sounds";
import { arrive, signOut, startAsWren } from "./support/steps";

const files = (...names: string[]) => names.map((name) => expect.stringContaining(name));

journey("coming and going are heard, but a start at login is unseen and silent", async (stage) => {
  const { before, started, ended } = listenToSounds();
  const { app: first, wren } = await startAsWren(stage, { before });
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
