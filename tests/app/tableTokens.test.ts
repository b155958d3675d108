// A game master keeps a token by its card, and hands it to a player; then she acts on three at once.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { expectAccessible, journey } from "./support/journey";
import { button } from "./support/steps";
import { gatherTwo, onMap, startAtTable, token } from "./support/tabletop";

const card = (page: Page, name: string) => page.getByRole("region", { name, exact: true });

/** Around tokens, from corner to corner. */
async function drawBox(page: Page, from: [number, number], to: [number, number]): Promise<void> {
  const [start, end] = [await onMap(page, ...from), await onMap(page, ...to)];
  await page.keyboard.down("Shift");
  await page.mouse.move(start.x, start.y);
  await page.mouse.down();
  await page.mouse.move(end.x, end.y, { steps: 3 });
  await page.mouse.up();
  await page.keyboard.up("Shift");
}

async function enter(page: Page, label: string, value: string): Promise<void> {
  await page.getByLabel(label, { exact: true }).fill(value);
  await page.keyboard.press("Enter");
}

journey("a game master minds the tokens, one by its card and three together", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const health = { value: 11, max: 11, color: "#57c27a", show: "owner" } as const;
  const goblins = ["Nib", "Snuff", "Wick"].map((name, at) => ({ name, x: 140 * at, y: 560 }));
  const campaign = server.makeCampaign(wren, chat, {
    tokens: [{ name: "Wolf", x: 1190, y: 350, bars: [health, null, null] }, ...goblins],
  });
  const kept = [...(campaign.scene?.tokens.keys() ?? [])];
  const now = (at: number) => campaign.scene?.tokens.get(kept[at] ?? "");
  const [hers, his] = await startAtTable(stage, campaign, milo);

  await token(hers, "Wolf").dblclick();
  await card(hers, "Wolf").waitFor();
  // It never covers its own token.
  await token(hers, "Wolf").click({ trial: true });
  await enter(hers, "Token name", "Old Wolf");
  await card(hers, "Old Wolf").waitFor();
  await button(hers, "Conditions").click();
  await button(hers, "Poisoned").click();
  await hers.getByLabel("How long poisoned lasts").selectOption("3 rounds");
  await button(hers, "+ Bar 2").click();
  await enter(hers, "Bar 2 value", "4");
  await button(hers, "Token settings").click();
  await enter(hers, "Aura radius in feet", "15");
  await hers.getByLabel("Aura color").fill("#66ccff");
  await hers.getByRole("checkbox", { name: milo.displayName }).check();
  await expectAccessible(hers);
  const bar2 = { value: 4, max: 10, color: "#4f8cff", show: "gm" };
  await expect
    .poll(() => now(0))
    .toMatchObject({
      name: "Old Wolf",
      conditions: ["poisoned"],
      conditionTimers: { poisoned: 3 },
      bars: [health, bar2, null],
      aura: { radiusFt: 15, color: "#66ccff" },
      controlledBy: [milo.id],
    });

  // He opens it by the keyboard, and sees nothing of what is hers.
  await his.locator("[aria-label^='Old Wolf']").press("Enter");
  await his.keyboard.press("Enter");
  const his_ = card(his, "Old Wolf");
  await his_.getByRole("button", { name: "Target" }).and(his.locator(":focus")).waitFor();
  expect(await his_.getByText(/Bar 2|Token settings|Locked/).count()).toBe(0);
  await enter(his, "Hit points value", "7");
  await expect.poll(() => now(0)?.bars).toEqual([{ ...health, value: 7 }, bar2, null]);
  await hers.getByLabel("Hit points value").and(hers.locator("[aria-valuenow='7']")).waitFor();
  await his.keyboard.press("Escape");
  await his_.waitFor({ state: "detached" });
  await his.locator("[aria-label^='Old Wolf']:focus").waitFor();

  await button(hers, "Close").click();
  // Picked, let go, and picked again: no double click.
  await token(hers, "Nib").dblclick({ modifiers: ["Shift"] });
  await token(hers, "Nib").click({ modifiers: ["Shift"] });
  await drawBox(hers, [110, 520], [380, 660]);
  const group = hers.getByRole("toolbar", { name: "3 tokens selected" });
  await group.getByLabel("Add a condition").selectOption("Frightened");
  await group.getByLabel("For how long").selectOption("2 rounds");
  await expectAccessible(hers);
  expect(await card(hers, "Nib").count()).toBe(0);
  await button(hers, "Add").click();
  await button(hers, "Lock").click();
  await button(hers, "Unlock").waitFor();
  await button(hers, "Hide").click();
  await button(hers, "Show").waitFor();
  await token(his, "Wick").waitFor({ state: "detached" });
  const all = { layer: "gm", locked: true, conditionTimers: { frightened: 2 } };
  await expect.poll(() => [1, 2, 3].map(now)).toMatchObject([all, all, all]);

  // A press on another lets them go.
  await token(hers, "Old Wolf").click();
  await group.waitFor({ state: "detached" });
  await token(hers, "Old Wolf").dblclick();
  await button(hers, "Token settings").click();
  await button(hers, "Delete token").click();
  await token(his, "Old Wolf").waitFor({ state: "detached" });
  await card(hers, "Old Wolf").waitFor({ state: "detached" });
});
