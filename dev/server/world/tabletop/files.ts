// Pictures and sounds that belong to a campaign.
import { randomUUID } from "node:crypto";
import { campfireUploadProblem } from "../../../../bridge/campfireUploads";
import type { CampfireFile } from "../../../../bridge/records/tabletop/Campfire";
import { pictureSize } from "../../media/pictureSize";
import type { Person } from "../people";
import { perWorld } from "../perWorld";
import { invalid, notFound } from "../refusal";
import type { World } from "../world";
import { type Campaign, checkRuns, isMember } from "./campaign";

interface KeptFile {
  /** Made when somebody first wants to see it, if it is a painting. */
  bytes(): Buffer;
  type: string;
  /** Whose members may have it; null for a test's, which anybody may. */
  campaign: Campaign | null;
}

const files = perWorld(() => new Map<string, KeptFile>());

/** What players upload too. */
const PLAYERS_KINDS = ["portrait", "handout"];

/** Browsers have many names for what the host knows by four. */
const AUDIO_NAMES = new Map([
  ["audio/mp3", "audio/mpeg"],
  ["audio/x-m4a", "audio/mp4"],
  ["audio/m4a", "audio/mp4"],
  ["audio/aac", "audio/mp4"],
  ["audio/x-wav", "audio/wav"],
  ["audio/wave", "audio/wav"],
  ["audio/vnd.wave", "audio/wav"],
]);

function paintedOnce(paint: () => Buffer): () => Buffer {
  let painted: Buffer | undefined;
  return () => {
    painted ??= paint();
    return painted;
  };
}

export function keepFile(
  world: World,
  picture: Buffer | (() => Buffer),
  campaign: Campaign | null = null,
  type = "image/webp",
): CampfireFile {
  const id = randomUUID();
  const isThere = Buffer.isBuffer(picture);
  files(world).set(id, { bytes: isThere ? () => picture : paintedOnce(picture), type, campaign });
  return { id, ...(isThere && pictureSize(picture)) };
}

export function uploadFile(
  world: World,
  me: Person,
  campaign: Campaign,
  { kind, type, bytes }: { kind: string | null; type: string; bytes: Buffer },
): CampfireFile {
  if (!PLAYERS_KINDS.includes(kind ?? "")) checkRuns(campaign, me);
  const problem = campfireUploadProblem(campaign.id, kind, bytes.length, type);
  if (problem) throw invalid(problem);
  if (kind !== "audio" && !pictureSize(bytes)) throw invalid("That picture can't be read.");
  return keepFile(world, bytes, campaign, AUDIO_NAMES.get(type) ?? type);
}

/** To others than its members, a campaign's files are not there. */
export function fileFor(world: World, me: Person, id: string): KeptFile {
  const file = files(world).get(id.toLowerCase());
  if (!file || (file.campaign && !isMember(file.campaign, me)))
    throw notFound("That file isn't there anymore.");
  return file;
}

/** For a record that is to show it. */
export function checkFile(world: World, me: Person, id: string | null | undefined): void {
  if (id) fileFor(world, me, id);
}
