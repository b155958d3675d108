import { randomUUID } from "node:crypto";
import type { CampfireFile } from "../../../../bridge/records/tabletop/Campfire";
import { pictureSize } from "../../media/pictureSize";
import { perWorld } from "../perWorld";
import type { World } from "../world";

/** What was uploaded for campaigns, by its id. */
export const campaignFiles = perWorld(() => new Map<string, Buffer>());

export function keepFile(world: World, bytes: Buffer): CampfireFile {
  const id = randomUUID();
  campaignFiles(world).set(id, bytes);
  return { id, ...pictureSize(bytes) };
}
