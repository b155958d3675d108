// Hands on a map, by mouse, keyboard and touch, while somebody else looks on.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "./support/journey";
import { button } from "./support/steps";
import { gatherTwo, onMap, placeOf, startAtTable, token } from "./support/tabletop";
import { holdNext } from "./support/waits";

type Place = [x: number, y: number];

async function point(page: Page, [x, y]: Place): Promise<void> {
  const at = await onMap(page, x, y);
  await page.mouse.move(at.x, at.y);
}

/** Presses at the first place, and is still pressed at the last. */
async function pull(page: Page, from: Place, ...way: Place[]): Promise<void> {
  await point(page, from);
  await page.mouse.down();
  for (const place of way) await point(page, place);
}

async function drag(page: Page, from: Place, ...way: Place[]): Promise<void> {
  await pull(page, from, ...way);
  await page.mouse.up();
}

journey("two people use their hands on one map", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat, {
    tokens: [
      { name: "Wolf", x: 210, y: 490, controlledBy: [milo.id] },
      { name: "Ogre", x: 980, y: 210, w: 2, h: 2 },
      { name: "Bat", x: 980, y: 700 },
      { name: "Rat", x: 280, y: 770 },
    ],
  });
  const [hers, his] = await startAtTable(stage, campaign, milo);
  for (const page of [hers, his]) await token(page, "Wolf").waitFor();
  const moves = () => server.requestsTo("PATCH /campfire/tokens/:id").map(({ body }) => body);
  const ping = hers.locator("svg text", { hasText: /^Milo$/ });
  async function wolfAt(x: number, y: number): Promise<void> {
    for (const page of [hers, his])
      await expect.poll(() => placeOf(page, "Wolf")).toBe(`translate(${x}px, ${y}px)`);
  }

  // Out of its cell and back: she sees both, and it has not moved.
  await pull(his, [245, 525], [400, 525], [410, 525]);
  await expect.poll(() => placeOf(hers, "Wolf")).not.toBe("translate(210px, 490px)");
  await point(his, [250, 520]);
  await his.mouse.up();
  await wolfAt(210, 490);
  await pull(his, [245, 525], [400, 525]);
  await his.keyboard.press("Escape");
  await his.mouse.up();
  await wolfAt(210, 490);
  expect(moves()).toEqual([]);

  // Around a corner, and then on by keys.
  await pull(his, [245, 525], [400, 525], [455, 525]);
  await his.keyboard.press("Space");
  await point(his, [455, 385]);
  await his.mouse.up();
  await wolfAt(420, 350);
  await expect.poll(moves).toEqual([{ x: 420, y: 350, path: [[455, 525]] }]);
  for (let step = 0; step < 4; step++) await his.keyboard.down("ArrowLeft");
  await his.keyboard.up("ArrowLeft");
  await wolfAt(140, 350);
  await expect
    .poll(() => moves().slice(1))
    .toEqual([350, 280, 210, 140].map((x) => ({ x, y: 350 })));

  await button(his, "Measure").click();
  await pull(his, [300, 300], [510, 440]);
  await his.getByText("15 ft", { exact: true }).waitFor();
  await his.mouse.up();
  await his.getByText("15 ft", { exact: true }).waitFor({ state: "detached" });
  const endPing = await holdNext(hers, "ping");
  await his.keyboard.down("Alt");
  await drag(his, [700, 500]);
  await his.keyboard.up("Alt");
  await ping.waitFor();
  await endPing();
  await ping.waitFor({ state: "detached" });

  // She uncovers a creature with each brush, and with Shift covers one again. Escape drops a box.
  const seen = async () => (await his.locator("[data-token]").count()) - 1;
  const brush = (name: string) => hers.getByRole("radio", { name, exact: true }).check();
  const click = async (...corners: Place[]) => {
    for (const corner of corners) await drag(hers, corner);
  };
  await button(hers, "Fog of war").click();
  await pull(hers, [200, 150], [1200, 850]);
  await hers.keyboard.press("Escape");
  await hers.mouse.up();
  await drag(hers, [900, 150], [1000, 300], [1200, 400]);
  await expect.poll(seen).toBe(1);
  await brush("Freehand");
  await drag(hers, [900, 650], [1100, 650], [1100, 850], [900, 850]);
  await expect.poll(seen).toBe(2);
  await brush("Corners");
  await click([200, 700], [450, 700], [450, 900], [200, 900]);
  await hers.keyboard.press("Enter");
  await expect.poll(seen).toBe(3);
  await hers.keyboard.down("Shift");
  await click([900, 150], [1200, 150], [1200, 400]);
  const last = await onMap(hers, 900, 400);
  await hers.mouse.dblclick(last.x, last.y);
  await hers.keyboard.up("Shift");
  await expect.poll(seen).toBe(2);
  expect(server.requestsTo("POST /campfire/scenes/:id/fog")).toHaveLength(4);

  // Two fingers pull the map apart, one that stays points.
  const zoom = async () =>
    Number.parseInt((await button(his, "Fit the map").getAttribute("data-zoom")) ?? "", 10);
  const whole = await zoom();
  const cdp = await his.context().newCDPSession(his);
  const { x, y } = await onMap(his, 700, 500);
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...fingers: number[]) =>
    cdp.send("Input.dispatchTouchEvent", {
      type,
      touchPoints: fingers.map((dx, id) => ({ x: x + dx, y, id })),
    });
  await button(his, "Select and move").click();
  await touch("touchStart", -50);
  await touch("touchStart", -50, 50);
  await touch("touchMove", -51, 51);
  await touch("touchMove", -100, 100);
  await touch("touchEnd");
  await expect.poll(zoom).toBeGreaterThan(1.5 * whole);
  await button(his, "Fit the map").press("Enter");
  await expect.poll(zoom).toBe(whole);
  await holdNext(hers, "ping");
  await touch("touchStart", 0);
  await ping.waitFor();
  await touch("touchEnd");
});
