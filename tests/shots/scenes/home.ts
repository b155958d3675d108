import type { Nimbro } from "../../../bridge/contract";
import { signIn } from "../../app/support/steps";
import type { Scenes } from "../scene";

declare const nimbro: Nimbro;

export const scenes: Scenes = {
  "main-screen": ({ page, me }) => signIn(page, me),

  async "main-screen-larger-text"({ page, me }) {
    await page.evaluate(() => nimbro.app.setSettings({ textSize: "larger" }));
    await page.waitForFunction(() => devicePixelRatio > 1);
    await signIn(page, me);
  },
};
