/*
 * Moves nebulas by mouse and by keyboard in one window and follows the order of rows in that
 * window and a second person's. The server can hold back or refuse the saving of a layout, which
 * opens the time between a move on the screen and its answer. In that time the mover's own window
 * must keep showing the new order, whatever else comes in. The steps build on each other: each
 * starts from the order and the focus that the last one left.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { flyIn, nebulaRow, startInConstellation } from "./support/constellation";
import { journey } from "./support/journey";
import { expectFocusOn, startAs, status } from "./support/steps";

/** Takes hold of a nebula and moves it to the upper edge of another, without letting go. */
async function hold(page: Page, name: string, target: string): Promise<void> {
  // Ends 2 pixels below the target's upper edge, which means "before this one". The four steps
  // give the page several moves to follow instead of one jump. The caller has to release the
  // button.
  await nebulaRow(page, name).hover();
  await page.mouse.down();
  const box = await nebulaRow(page, target).boundingBox();
  await page.mouse.move((box?.x ?? 0) + 40, (box?.y ?? 0) + 2, { steps: 4 });
}

journey("I arrange the nebulas by pointer and by keys, and others see it live", async (stage) => {
  const { server } = stage;
  const { app, milo, wren, pond, watching, general, sightings, reeds } =
    await startInConstellation(stage);
  server.addRole(pond, { name: "Gardener", permissions: ["manageNebulas"] });
  server.setRoles(pond, wren, "Gardener");
  const { page } = app;
  const { page: milosPage } = await startAs(stage, milo, { computer: "milo's" });
  for (const each of [page, milosPage]) await flyIn(each);

  // Turns row keys into a readable line in which "|" stands for the category, so "general |
  // sightings Reeds" has one nebula above it and two below. A row with an unknown key leaves an
  // empty place between spaces, and the comparison fails.
  const names = new Map([
    [`cat:${watching.id}`, "|"],
    ...[general, sightings, reeds].map(({ id, name }) => [`neb:${id}`, name] as const),
  ]);
  const expectOrder = (order: string, on = page) =>
    expect
      .poll(async () => {
        const keys = await on
          .locator("[data-row]")
          .evaluateAll((rows) => rows.map((row) => row.getAttribute("data-row")));
        return keys.map((key) => names.get(key ?? "")).join(" ");
      })
      .toBe(order);
  const save = "PUT /constellations/:id/layout";
  await expectOrder("general | sightings Reeds");

  // Let go with Escape, it stays where it was.
  await hold(page, "Reeds", "general");
  await page.keyboard.press("Escape");
  await page.mouse.move(600, 300);
  await page.mouse.up();
  expect(server.requestsTo(save)).toEqual([]);

  // Two moves, of which the first is answered late, while other news comes in.
  const first = server.hold(save);
  // The save is held, so the new order has to show here before any answer. The other window gets
  // it while the mover is still waiting.
  await hold(page, "Reeds", "general");
  await page.mouse.up();
  await expectOrder("Reeds general | sightings");
  await first.arrived;
  await expectOrder("Reeds general | sightings", milosPage);
  await nebulaRow(page, "sightings").focus();
  await page.keyboard.press("Alt+Shift+ArrowUp");
  await expectOrder("Reeds general sightings |");
  await expectFocusOn(nebulaRow(page, "sightings"));
  // News from the server must not bring back an older order while both moves are still unsettled.
  server.say(milo, general.chat, "Who moved the reeds?");
  await page.getByText("Who moved the reeds?").waitFor();
  await expectOrder("Reeds general sightings |");
  first.release();
  // Without a nebula, the category has no row.
  for (const each of [page, milosPage]) await expectOrder("Reeds general sightings", each);

  // A refusal takes back its own move alone.
  server.answerOnce(save, 403, { error: "forbidden", message: "Not while we count the newts." });
  const refused = server.hold(save);
  // Focus is still on "sightings", so the two presses lift it by one place each. The refusal is
  // meant for the first save alone, and the order after the second press must stand in both
  // windows.
  for (const order of ["Reeds sightings general", "sightings Reeds general"]) {
    await page.keyboard.press("Alt+Shift+ArrowUp");
    await expectOrder(order);
  }
  refused.release();
  await status(page, "Not while we count the newts.").waitFor();
  for (const each of [page, milosPage]) await expectOrder("sightings Reeds general", each);
});
