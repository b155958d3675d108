import type { Locator, Page } from "playwright-core";
import type { Person } from "../../../dev/server/world/people";
import type { Campaign } from "../../../dev/server/world/tabletop/campaign";
import type { Stage, StartOptions } from "./stage";
import { button, startAs, status } from "./steps";
import { holdNext } from "./waits";

export const map = (page: Page, name: string) =>
  page.getByRole("application", { name: new RegExp(`^Map: ${name}`) });

export const token = (page: Page, name: string) =>
  page.locator("[data-token]").filter({ has: page.locator(`[aria-label^="${name}"]`) });

/** Where it is drawn, in pixels of the map. On its way it can't be pressed where it is to end. */
export const placeOf = (page: Page, name: string) =>
  token(page, name).evaluate((glyph) => {
    const { e: x, f: y } = new DOMMatrix(getComputedStyle(glyph).transform);
    return `translate(${x}px, ${y}px)`;
  });

/** What begins by itself at a first table does so at the next one, until the page loads anew. */
export const forgetTables = (page: Page) =>
  page.evaluate(() => {
    for (const role of ["gm", "player"]) localStorage.removeItem(`campfire.tour.${role}`);
  });

/** Leads to the table by its banner, as if somebody else had lit it. */
export async function joinTable(
  { server }: Pick<Stage, "server">,
  page: Page,
  person: Person,
  { id: campaignId, name }: Campaign,
): Promise<void> {
  const lit = { campaignId, seq: 0, callId: campaignId, name, by: campaignId };
  server.push(person, "campfire:opened", lit);
  await button(page, "Join").click();
  await page.getByRole("toolbar", { name: "Table tools" }).waitFor();
}

/** Wren runs games for Milo. */
export function gatherTwo({ server }: Pick<Stage, "server">) {
  const wren = server.addPerson({ username: "wren" });
  const milo = server.addPerson({ username: "milo" });
  return { wren, milo, chat: server.addChat({ members: [wren, milo], name: "Lanterns" }) };
}

/** The pages of its game master and of a player, who both come to the table. */
export function startAtTable(
  stage: Pick<Stage, "server" | "start">,
  campaign: Campaign,
  player: Person,
  options: StartOptions = {},
) {
  async function come(person: Person): Promise<Page> {
    const { page } = await startAs(stage, person, { ...options, computer: person.username });
    await joinTable(stage, page, person, campaign);
    return page;
  }
  return Promise.all([come(campaign.gm), come(player)]);
}

/** What the line over the table says stays there. */
export async function expectNote(
  page: Page,
  text: string,
  act: () => Promise<void>,
): Promise<void> {
  await holdNext(page, "tableNote");
  await act();
  await status(page, text).waitFor();
}

/** A place of the map, in the window. `drawing` is the group that holds the map. */
export const inWindow = (drawing: Locator, place: readonly [x: number, y: number]) =>
  drawing.evaluate((map: SVGGElement, from) => {
    const { x, y } = new DOMPoint(...from).matrixTransform(map.getScreenCTM() ?? undefined);
    return { x, y };
  }, place);

export const onMap = (page: Page, x: number, y: number) =>
  inWindow(page.locator(":has(> [data-token])").first(), [x, y]);
