import { ask, tell } from "../operation";
import { proxy } from "../proxy";
import type { CampfireFile, CampfireUploadKind } from "../records/tabletop/Campfire";

/** The tabletop. */
export const campfire = {
  /** Any call below "/campfire", but for reading its files: they come through the media scheme. */
  request: proxy(),
  upload: ask<
    [campaignId: string, kind: CampfireUploadKind, data: ArrayBuffer, type: string],
    CampfireFile
  >(),
  /** Where a token is while it is being dragged. Lost while the socket is down. */
  move: tell<[tokenId: string, x: number, y: number]>(),
};
