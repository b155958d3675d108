/*
 * Pictures the list "Your constellations" at three lengths. Apart from the single-bubble scene,
 * which lays its own world and signs in, the scenes go through withBubbles, which adds
 * constellations on the server after comeHome and then waits for the list. Each scene also waits
 * for a bubble by name, since the list can be there before its newest entries.
 */
import type { Locator, Page } from "playwright-core";
import { signIn } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

const NAMES = ["Moth Club", "Peat & Bog", "The Slow Readers", "Lantern Makers", "Tide Tables"];
const COLORS = ["ember", "lagoon", "violet", "green", "red"] as const;

const bubbles = (page: Page) => page.getByRole("list", { name: "Your constellations" });
const bubble = (page: Page, name: string): Locator =>
  bubbles(page).getByRole("button", { name: new RegExp(`^${name}`) });

/** Beside those of the demo, some have news and one has people in its voice. */
async function withBubbles(props: Props, count: number) {
  const { page, server, me } = props;
  const people = await comeHome(props);
  for (let number = 0; number < count; number++) {
    // The first five take the plain names; later ones reuse them with their number, so 5 gives
    // "Moth Club 5" and 16 gives "Peat & Bog 16".
    const name = `${NAMES[number % NAMES.length]}${number < NAMES.length ? "" : ` ${number}`}`;
    const color = COLORS[number % COLORS.length];
    const made = server.createConstellation(people.suki, { name, color });
    server.addMember(made, me);
    const { chat } = server.addNebula(made, { name: "general" });
    // Numbers 0, 1 and 2 get 0, 60 and 120 messages, then the pattern repeats.
    for (let said = 0; said < (number % 3) * 60; said++) server.say(people.suki, chat, "Look!");
  }
  await bubbles(page).waitFor();
  return people;
}

export const scenes: Scenes = {
  async "bubbles-one"({ page, server, me }) {
    const suki = server.addPerson({ username: "suki", displayName: "Suki Marsh" });
    const pond = server.createConstellation(suki, { name: "Pond Watch", color: "green" });
    server.addMember(pond, me);
    await signIn(page, me);
    await bubble(page, "Pond Watch").waitFor();
  },

  async "bubbles-six"(props) {
    await withBubbles(props, 3);
    await bubble(props.page, "The Slow Readers").waitFor();
  },

  /** One that has people in its voice, reached by keyboard. */
  async "bubbles-of-twenty"(props) {
    const { page } = props;
    await withBubbles(props, 17);
    // Seventeen rounds make "Tide Tables", "Tide Tables 9" and "Tide Tables 14", which all match
    // the prefix, so one must be picked.
    await bubble(page, "Tide Tables").first().waitFor();
    await bubble(page, "Night Walks").focus();
    await page.keyboard.press("Enter");
    await page
      .getByRole("dialog")
      .getByRole("button", { name: /^#routes/ })
      .focus();
    await page.keyboard.press("ArrowDown");
  },
};
