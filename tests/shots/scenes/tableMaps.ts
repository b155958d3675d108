/*
 * Switches the demo campaign to another scene while a player looks on, and waits until its
 * background can be painted.
 */
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

/** To another of the demo's scenes, with all players. */
async function moveOn(props: Props, name: string) {
  const { campaign } = await openTable(props, "player");
  const next = campaign.scenes.find((scene) => scene.name === name);
  if (!next) throw new Error(`There is no scene "${name}"`);
  props.server.activateScene(campaign.gm, campaign, next.id);
  // A scene without a background has no image to wait for. With one, decode() resolves when the
  // picture is ready to draw.
  if (!next.backgroundFileId) return;
  const map = props.page.locator(`image[href$="${next.backgroundFileId}"]`);
  await map.evaluate((image) => (image as HTMLImageElement).decode());
}

export const scenes: Scenes = {
  async "table-ford"(props) {
    await moveOn(props, "The Ford at Midnight");
  },
  async "table-hexes"(props) {
    await moveOn(props, "The Long Way Round");
  },
};
