/*
 * Shows constellations from the inside, from a handful of people to a crowded one, along with
 * menus, dragging and trouble while loading. inside makes scenes for the prepared constellations;
 * openWalks and openMarket are shared with other scenes, and the market's settings are reached
 * through openMarket. Other scenes build their own constellation on the server after comeHome,
 * which supplies the friends, and before flyIn.
 */
import { HOUR_MS } from "../../../dev/server/world/clock";
import { flyIn, nebulaRow, tile, wayUp } from "../../app/support/constellation";
import { messageRow } from "../../app/support/conversation";
import { button, status } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

/** Wherever the tab leads. */
const LOAD = "GET /constellations/:id";

/** Up there, in one of the nebulas. */
const inside = (constellation: string, nebula: string, words: string) => async (props: Props) => {
  const { page } = props;
  await comeHome(props);
  await flyIn(page);
  await tile(page, constellation).click();
  await nebulaRow(page, nebula).click();
  // The row can be clicked before the messages are there, so the wait is for words in the
  // conversation itself.
  await page.getByRole("article").getByText(words).waitFor();
};

export const openWalks = inside("Night Walks", "the-gate", "You know the stile");

/** The one that is mine. */
export const openMarket = inside("Moon Market", "market-square", "The fog is included");

export const scenes: Scenes = {
  "constellation-of-12": openWalks,
  "constellation-of-400": inside("The Long Table", "tavern-talk", "politely"),
  "constellation-of-1250": inside("The Great Firefly Count", "meadows", "Nobody sneeze"),

  async "constellation-nebula-dragged"(props) {
    const { page } = props;
    await openWalks(props);
    await nebulaRow(page, "soup").hover();
    // Held and not released, which keeps the drag going for the picture.
    await page.mouse.down();
    await nebulaRow(page, "routes").hover();
    // It would follow the pointer out of the picture.
    await page.evaluate(() =>
      addEventListener("pointermove", (event) => event.stopImmediatePropagation(), true),
    );
  },

  async "constellation-nebula-menu"(props) {
    await openWalks(props);
    await nebulaRow(props.page, "night-photos").click({ button: "right" });
    await props.page.getByRole("menu").waitFor();
  },

  async "constellation-notify-menu"(props) {
    await openWalks(props);
    await button(props.page, "Notifications: All messages").click();
    await props.page.getByRole("menu").waitFor();
  },

  async "constellation-flying-in"(props) {
    // Set before the page loads, so that no request slips through at normal speed. The answer is
    // an hour away, far longer than the scene takes.
    props.server.slow(LOAD, HOUR_MS);
    await comeHome(props);
    await wayUp(props.page).click();
    await status(props.page, "Flying in…").waitFor();
  },

  async "constellation-not-reached"(props) {
    // Only this route fails, so coming home still works and the way up leads to the error.
    props.server.answer(LOAD, 500);
    await comeHome(props);
    await wayUp(props.page).click();
    await button(props.page, "Try again").waitFor();
  },

  /** Mine to manage, while I talk there. */
  async "constellation-of-my-own"(props) {
    const { page, server, me } = props;
    const { suki, milo } = await comeHome(props);
    const club = server.createConstellation(me, { name: "Moth Club", accent: "violet" });
    server.addMember(club, [suki, milo]);
    server.addNebula(club, { name: "arrivals" });
    const { id: categoryId } = server.addCategory(club, "After dark");
    server.addNebula(club, { name: "trip-reports", kind: "forum", categoryId });
    server.addNebula(club, { name: "Ask a moth", kind: "stage", categoryId });
    const lamp = server.addNebula(club, { name: "Under the lamp", kind: "voice", categoryId });
    server.joinVoice(suki, club, lamp);
    await flyIn(page);
    await tile(page, "Moth Club").click();
    // A double click joins the voice nebula, and the wait confirms the connection.
    await nebulaRow(page, "Under the lamp").dblclick();
    await page.getByText("Voice connected").waitFor();
  },

  /** Sixty nebulas, and names that are too long. */
  async "constellation-crowded"(props) {
    const { page, server, me } = props;
    const { suki } = await comeHome(props);
    const crowd = server.createConstellation(suki, {
      name: "The Northern Ponds, Peat Bogs and Moth Traps",
      accent: "mint",
    });
    const keepers = server.addRole(crowd, { name: "Keepers of the northern ponds" });
    const gate = { visibility: "roles" as const, roleIds: [keepers.id] };
    server.addMember(crowd, me, keepers.name);
    // Twelve categories with five nebulas each make the sixty.
    for (let pond = 1; pond <= 12; pond++) {
      const { id: categoryId } = server.addCategory(crowd, `Everything about pond number ${pond}`);
      for (const name of ["arrivals", "sightings-of-moths-and-newts", "trades", "plans", "notes"]) {
        // Spreading false adds nothing, so only "plans" is kept for the role.
        const nebula = { name, categoryId, ...(name === "plans" && gate) };
        const { chat } = server.addNebula(crowd, nebula);
        // Gives three kinds of rows: "trades" gets 120 mentions, a count of three digits; "plans"
        // and "notes" have five letters and get 5 % 4 = 1; the other two have 8 and 28 characters
        // and get none.
        const count = name === "trades" ? 120 : name.length % 4;
        for (let said = 0; said < count; said++) server.say(suki, chat, `@${me.username}, look!`);
      }
    }
    await flyIn(page);
    await tile(page, crowd.name).click();
    await button(page, `Options for ${crowd.name}`).click();
  },

  async "nebula-at-home"(props) {
    const { page } = props;
    await comeHome(props);
    // Opens the nebula from home through the mention, without flying up first.
    await button(page, "#looking-for-a-seat in The Long Table, mentions you").click();
    await messageRow(page, "I have the soup").waitFor();
  },
};
