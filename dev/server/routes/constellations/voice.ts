/*
 * Answers with a preview of a voice nebula, without a call to join it. The media is awaited first
 * because `previewFor` takes it as an argument.
 */
import type { Route } from "../../http/route";
import { api } from "../../http/signedIn";
import { mediaOf } from "../../world/calls/room";
import { previewFor } from "../../world/constellations/previews";
import { onConstellation } from "./constellation";
import { nebulaIn } from "./nebulas";

/** What one sees of a voice nebula without talking there. */
export const voice: Route[] = [
  api("POST /constellations/:id/nebulas/:nebulaId/voice/preview", async (call) => {
    const media = await mediaOf(call.world);
    return previewFor(...onConstellation(call), nebulaIn(call), media);
  }),
];
