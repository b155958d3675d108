/*
 * Pictures the GM's menu of hidden things, full and empty, and the notices for a paused table and
 * a spotlight. `hideThings` prepares the full menu as the table is laid; the other scenes open the
 * table first and then act through the server as `campaign.gm`, whoever is looking.
 */
import type { Campaign } from "../../../dev/server/world/tabletop/campaign";
import { button } from "../../app/support/steps";
import { openTable } from "../atTable";
import type { Scenes } from "../scene";

/** The barrels of the cellar lie on a layer that is hidden, and two of its other pieces are too. */
function hideThings({ scene }: Campaign): void {
  if (!scene) return;
  // The lists are copied with `map`, not edited, so the pieces that `scene.built` held before stay
  // as they were.
  const { floors, walls, objects } = scene.built;
  // There are two ways of hiding here: the first floor and walls with a door carry `hidden`
  // themselves, while barrels only name the layer "cellar", which is hidden as a whole. The layer
  // "lights" stays visible, so the list has both kinds.
  scene.built = {
    ...scene.built,
    floors: floors.map((floor, at) => (at === 0 ? { ...floor, hidden: true } : floor)),
    walls: walls.map((wall) => (wall.door ? { ...wall, hidden: true } : wall)),
    objects: objects.map((each) => (each.kind === "barrel" ? { ...each, layer: "cellar" } : each)),
    layers: [
      { id: "cellar", name: "What the baker keeps from his wife", hidden: true },
      { id: "lights", name: "Lights" },
    ],
  };
}

export const scenes: Scenes = {
  async "hidden-menu"(props) {
    await openTable(props, "gm", hideThings);
    // The label goes on after the dot, and the pattern leaves that part open.
    await props.page.getByRole("button", { name: /^Hidden · / }).click();
  },
  async "hidden-menu-empty"(props) {
    const { campaign } = await openTable(props, "gm");
    // `at(-1)` takes the last scene of the campaign, which then becomes the active one in place of
    // the scene the table opened with.
    const country = campaign.scenes.at(-1)?.id ?? "";
    props.server.activateScene(campaign.gm, campaign, country);
    await button(props.page, "Hide & show").click();
  },
  async "pause-cover"(props) {
    const { campaign } = await openTable(props, "player");
    props.server.pauseTable(campaign.gm, campaign, "Back in 10, the frog needs a walk");
    await props.page.getByText("The table is paused").waitFor();
  },
  async banners(props) {
    const { campaign, people } = await openTable(props, "gm");
    // The pause and the spotlight are both set, so their banners have to share the space.
    props.server.pauseTable(campaign.gm, campaign, "Back in 10");
    props.server.spotlight(campaign.gm, campaign, people.milo.id);
    await props.page.getByText("Spotlight on").waitFor();
  },
};
