/*
 * Goes up to the constellations and into a nebula, in three sizes of constellation, and shows
 * dragging, menus and the ways in which loading can stall or fail. inside builds such a scene from
 * three names, and amongFriends is the one the menu and drag scenes start from. The two loading
 * scenes instead change the server's answer first and only then go home and up.
 */
import { idFor } from "../../../dev/server/demoWorld/constellations/layOut";
import { HOUR_MS } from "../../../dev/server/world/clock";
import { flyIn, nebulaRow } from "../../app/support/constellation";
import { button, status } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

/** Where the tab leads at first. */
const FIRST = `GET /constellations/${idFor("Night Walks")}` as const;

/** Up there, in one of the nebulas. */
const inside = (constellation: string, nebula: string, words: string) => async (props: Props) => {
  const { page } = props;
  await comeHome(props);
  await flyIn(page);
  const others = page.getByRole("navigation", { name: "Your constellations" });
  await others.getByRole("button", { name: constellation }).click();
  await nebulaRow(page, nebula).click();
  // Looks for words of a message, as the nebula's row is there before its conversation has loaded.
  await page.getByRole("article").getByText(words).waitFor();
};

const amongFriends = inside("Night Walks", "the-gate", "You know the stile");

export const scenes: Scenes = {
  "constellation-of-12": amongFriends,
  "constellation-of-400": inside("The Long Table", "tavern-talk", "politely"),
  "constellation-of-1250": inside("The Great Firefly Count", "meadows", "Nobody sneeze"),

  async "constellation-nebula-dragged"(props) {
    const { page } = props;
    await amongFriends(props);
    await nebulaRow(page, "soup").hover();
    // The button is not released, so the row stays in the air between its old place and "routes".
    await page.mouse.down();
    await nebulaRow(page, "routes").hover();
    // It would follow the pointer out of the picture.
    await page.evaluate(() =>
      addEventListener("pointermove", (event) => event.stopImmediatePropagation(), true),
    );
  },

  async "constellation-nebula-menu"(props) {
    await amongFriends(props);
    await nebulaRow(props.page, "night-photos").click({ button: "right" });
    await props.page.getByRole("menu").waitFor();
  },

  async "constellation-notify-menu"(props) {
    await amongFriends(props);
    await button(props.page, "Notifications: All messages").click();
    await props.page.getByRole("menu").waitFor();
  },

  async "constellation-flying-in"(props) {
    // Must come before the page loads, or the request could be answered at the usual speed. An
    // hour outlasts the scene, so "Flying in…" stays.
    props.server.slow(FIRST, HOUR_MS);
    await comeHome(props);
    await button(props.page, "Constellations").click();
    await status(props.page, "Flying in…").waitFor();
  },

  async "constellation-not-reached"(props) {
    // Failing just this one request leaves home working, so the failure appears only up there.
    props.server.answer(FIRST, 500);
    await comeHome(props);
    await button(props.page, "Constellations").click();
    await button(props.page, "Try again").waitFor();
  },
};
