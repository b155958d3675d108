/*
 * Catches the way into a constellation at two moments: while the answer is still held back, and
 * after it has failed.
 */
import { button, status } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

const ANY = "GET /constellations/:id";
const HOUR_MS = 3_600_000;

async function takeOff(props: Props): Promise<void> {
  const { server, me } = props;
  const { juniper } = await comeHome(props);
  server.addMember(server.createConstellation(juniper, { name: "Night Walks" }), me);
  await button(props.page, "Constellations").click();
}

export const scenes: Scenes = {
  async "constellation-flying-in"(props) {
    // The route is slowed before takeOff, whose last click sets off the flight. A delay of an hour
    // outlasts the scene, so the flying state stays up.
    props.server.slow(ANY, HOUR_MS);
    await takeOff(props);
    await status(props.page, "Flying in…").waitFor();
  },

  async "constellation-not-reached"(props) {
    props.server.answer(ANY, 500, { message: "The server stumbled." });
    await takeOff(props);
    await button(props.page, "Try again").waitFor();
  },
};
