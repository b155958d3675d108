import { readFileSync } from "node:fs";
import { join } from "node:path";
import type { Locator } from "playwright-core";
import { expect } from "vitest";
import { paint } from "../../dev/server/media/paint";
import { messageRow, openChat } from "./support/conversation";
import { twoFriends } from "./support/friendsInChat";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn, startAs } from "./support/steps";

/** Waits until the photo has loaded and lies still. */
async function settle(viewer: Locator): Promise<void> {
  const frame = viewer.locator("[data-full=loaded]");
  await frame.waitFor();
  await frame.evaluate(async (element) => {
    await Promise.all(element.getAnimations().map(({ finished }) => finished));
  });
}

const SIZE = { width: 1600, height: 1200 };

journey("photos are looked at closely, saved, and found again in the chat", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = twoFriends(stage);
  const pond = paint("pond", SIZE);
  const show = (name: string, bytes: Buffer) => {
    const photo = server.upload(milo, chat, `${name}.png`, bytes);
    // Of the fog nothing can be seen.
    Object.assign(photo, { kind: "image", ...SIZE });
    server.say(milo, chat, `The ${name}`, { attachments: [photo] });
  };
  show("pond", pond);
  for (const [friend, line] of server.chatter([wren, milo], 30)) server.say(friend, chat, line);
  show("fog", Buffer.alloc(64));
  show("ridge", paint("ridge", SIZE));

  const { page, system } = await startAs(stage, wren);
  await openChat(page, "Milo");
  const viewer = (name: string) => page.getByRole("dialog", { name, exact: true });
  const third = viewer("Photo 3 of 3 from Milo");
  const photo = third.getByRole("img", { name: "ridge.png" });
  const value = page.getByRole("group", { name: "Zoom" }).getByText("%");
  const left = async () => (await photo.boundingBox())?.x ?? Number.NaN;
  const tile = button(page, "Open photo ridge.png");

  await tile.click();
  await expectFocusOn(button(page, "Close"));
  await settle(third);
  await expectAccessible(page);
  const fit = await value.textContent();
  // The second half of a double click is not for the viewer that the first has opened.
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  expect(await value.textContent()).toBe(fit);

  // A button that has nothing left to do keeps the focus.
  await page.keyboard.press("+");
  await expect.poll(() => value.textContent()).not.toBe(fit);
  await button(page, "Zoom out").press("Enter");
  await expect.poll(() => value.textContent()).toBe(fit);
  await expectFocusOn(button(page, "Zoom out"));

  // Beside the photo a press closes, but not while it is zoomed.
  const edge = { x: (await left()) - 8, y: 300 };
  await page.keyboard.press("+");
  await expect.poll(() => value.textContent()).not.toBe(fit);
  await page.mouse.click(90, edge.y);
  await page.keyboard.press("0");
  await expect.poll(() => value.textContent()).toBe(fit);
  await page.mouse.click(edge.x, edge.y);
  await third.waitFor({ state: "detached" });
  await expectFocusOn(tile);

  // What is under the pointer stays there, and goes where it is dragged.
  await tile.press("Enter");
  await settle(third);
  const start = await left();
  const pointer = { x: Math.round(start + 100), y: 300 };
  const zoomedLeft = pointer.x - (pointer.x - start) * Math.E;
  await page.mouse.move(pointer.x, pointer.y);
  await page.mouse.wheel(0, -400);
  await expect.poll(left).toBeCloseTo(zoomedLeft, 0);
  await page.mouse.down();
  await page.mouse.move(pointer.x - 40, pointer.y);
  await page.mouse.up();
  await expect.poll(left).toBeCloseTo(zoomedLeft - 40, 0);

  // The others begin at fit.
  await page.keyboard.press("ArrowLeft");
  await viewer("Photo 2 of 3 from Milo").getByText("Photo unavailable").waitFor();
  await button(page, "Photo 1 of 3").click();
  const first = viewer("Photo 1 of 3 from Milo");
  await settle(first);
  expect(await value.textContent()).toBe(fit);

  const path = join(stage.dataFolder(), "pond.png");
  await button(page, "Save").click();
  await expect.poll(() => system.saveDialogs()).toHaveLength(1);
  await system.answerSaveDialog(path);
  await button(page, "Show in folder").click();
  await expect.poll(() => system.shownInFolder()).toEqual([path]);
  expect(readFileSync(path)).toEqual(pond);

  await button(page, "Show in chat").click();
  await first.waitFor({ state: "detached" });
  const isInSight = () =>
    messageRow(page, "The pond").evaluate((row) => row.getBoundingClientRect().bottom > 100);
  await expect.poll(isInSight).toBe(true);
});
