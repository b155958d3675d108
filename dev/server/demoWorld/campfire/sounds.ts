/*
 * Reads a few sound files from the disk, keeps each in the campaign, and adds it to the game
 * master's sounds by the file id that comes back.
 */
import { readFileSync } from "node:fs";
import type { Server } from "../../server";
import type { Person } from "../../world/people";
import type { Campaign } from "../../world/tabletop/campaign";

/**
 * The name to show, then the file without its ending.
 */
const OWN_SOUNDS = [
  ["Gulp, offended", "bubble-out"],
  ["Old Glim giggles", "stardust"],
  ["Chest clears its throat", "msg-mmhm-q"],
] as const;

/** What the game master has made at the kitchen table, with a bucket. */
export function recordSounds(server: Server, gm: Person, campaign: Campaign): void {
  for (const [name, file] of OWN_SOUNDS) {
    // Resolved from this module, not from the working directory: four folders up is the root of
    // the project.
    const address = new URL(`../../../../resources/sounds/${file}.ogg`, import.meta.url);
    const { id: fileId } = server.keepFile(() => readFileSync(address), campaign, "audio/ogg");
    server.addSound(gm, campaign, { name, fileId });
  }
}
