/*
 * Pictures dice rolls and a hit at the table, with animations held at a chosen moment. `stopAt`
 * waits for a sign that the movement has begun and then freezes every timed animation in the
 * document. The server makes the rolls, and throws that matter are loaded just before the roll
 * that should use them, since they are taken in order.
 */
import type { Page } from "playwright-core";
import { openTable } from "../atTable";
import type { Scenes } from "../scene";

/** Holds whatever moves as it is that long after its beginning. */
async function stopAt(page: Page, ms: number, begun: () => Promise<void>): Promise<void> {
  // Only animations that exist when `getAnimations` is called can be stopped, so their beginning
  // has to be awaited first.
  await begun();
  await page.evaluate((time) => {
    for (const animation of document.getAnimations()) {
      // Some go by how far a list is scrolled.
      if (animation.timeline !== document.timeline) continue;
      // Pausing comes first, so the time set next doesn't run on. However late the call arrives,
      // each animation stands at the same number of milliseconds.
      animation.pause();
      animation.currentTime = time;
    }
  }, ms);
}

export const scenes: Scenes = {
  async "table-natural-20"(props) {
    const { campaign } = await openTable(props, "player");
    // The natural 20 comes from the die alone; with the bonus of 7 the total is 27.
    props.server.loadDice(20);
    props.server.roll(props.me, campaign, "1d20+7", { label: "Longbow at the ogre" });
    await stopAt(props.page, 700, () => props.page.getByText("Natural 20!").waitFor());
  },
  async "table-rolls"(props) {
    const { campaign, people } = await openTable(props, "player");
    const { server, me, page } = props;
    const { milo, suki, juniper } = people;
    server.roll(milo, campaign, "1d20+2", { label: "Stealth" });
    // Loaded for Suki's roll: a 1 with the penalty of 1 gives a total of 0.
    server.loadDice(1);
    server.roll(suki, campaign, "1d20-1");
    server.roll(me, campaign, "2d6+3", { label: "Greataxe", visibility: "gm" });
    // 24 dice and a bonus of 18 give anything from 42 to 162, so there are many dice and a long
    // label to fit in.
    server.roll(juniper, campaign, "24d6+18", {
      label: "Fire that falls from the ceiling of the long gallery, on everybody below",
    });
    const whisperTo = [milo.id, suki.id, juniper.id];
    server.roll(me, campaign, "1d20+5", { visibility: "whisper", whisperTo, label: "Insight" });
    // Loaded for Milo's roll below, which comes to 20 + 2 = 22.
    server.loadDice(20);
    server.roll(milo, campaign, "1d20+2", { label: "Perception" });
    // The whisper has to be chosen before the people it goes to can be ticked.
    await page.getByRole("combobox", { name: "Who sees your rolls" }).selectOption("whisper");
    await page.getByRole("checkbox", { name: milo.displayName }).check();
    // The command stays in the field unsent.
    await page.getByPlaceholder("/roll 2d6+3").fill("/roll 4d6kh3 + 2");
  },
  async "table-hit"(props) {
    const { campaign, people } = await openTable(props, "gm");
    const { server, me, page } = props;
    const { scene } = campaign;
    const tokens = [...(scene?.tokens.values() ?? [])];
    const find = (name: string) => tokens.find((token) => token.name === name);
    const [hero, frog] = [find("Oatis Crumb"), find("Gulp")];
    // Besides reporting a missing token, this narrows the types, so what follows can use all three
    // without checks.
    if (!scene || !hero || !frog) throw new Error("There is nobody to fight.");
    // The ping lies 210 away from the frog, so it doesn't cover the number that the hit shows
    // there.
    server.pingTable(people.milo, campaign, { sceneId: scene.id, x: frog.x, y: frog.y - 210 });
    server.attack(me, hero, frog, { kind: "ranged", amount: 14, crit: true });
    // Being in the document is enough here, as the text may not count as visible at the start of
    // its animation.
    await stopAt(page, 480, () => page.getByText("−14 Critical!").waitFor({ state: "attached" }));
  },
};
