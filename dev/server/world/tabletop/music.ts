// The music of a table: its tracks, and where everybody is in the one that plays.
import { randomUUID } from "node:crypto";
import type {
  MusicState,
  MusicTrack,
  TableState,
} from "../../../../bridge/records/tabletop/TableState";
import { soundLength } from "../../media/soundLength";
import { iso, SECOND_MS } from "../clock";
import type { Person } from "../people";
import { notFound } from "../refusal";
import type { World } from "../world";
import {
  type Campaign,
  checkRuns,
  findOwn,
  type KeptScene,
  perCampaign,
  tellAll,
} from "./campaign";
import { fileFor } from "./files";

const NOT_THERE = "That track isn't there anymore.";

interface Player {
  music: MusicState | null;
  tracks: MusicTrack[];
  /** Keeps the track from coming to its end. */
  forgetEnd?: () => void;
}

const playerOf = perCampaign((): Player => ({ music: null, tracks: [] }));

export function musicOf(campaign: Campaign): Pick<TableState, "music" | "tracks"> {
  const { music, tracks } = playerOf(campaign);
  return { music, tracks };
}

const now = (world: World) => Date.parse(world.clock.stamp());

const tellOfMusic = (world: World, campaign: Campaign) =>
  tellAll(world, campaign, "campfire:music", () => ({
    ...musicOf(campaign),
    serverNow: now(world),
  }));

const trackIn = ({ tracks }: Player, id: string) => tracks.find((track) => track.id === id);

/** The same, from where it is by now. */
function broughtUpToDate(world: World, player: Player, music: MusicState): MusicState {
  if (!music.playing) return music;
  const startedAt = now(world);
  const length = trackIn(player, music.trackId)?.durationSec || Infinity;
  const position = music.position + (startedAt - music.startedAt) / SECOND_MS;
  const isRound = music.loop && length < Infinity;
  return {
    ...music,
    startedAt,
    position: isRound ? position % length : Math.min(position, length),
  };
}

/** One that does not loop rests at its end, unless something else is played by then. */
function setMusic(world: World, campaign: Campaign, music: MusicState | null): void {
  const player = playerOf(campaign);
  player.forgetEnd?.();
  player.music = music;
  const length = trackIn(player, music?.trackId ?? "")?.durationSec;
  if (music?.playing && !music.loop && length) {
    const end = music.startedAt + (length - music.position) * SECOND_MS;
    player.forgetEnd = world.clock.at(iso(end), () =>
      setMusic(world, campaign, { ...music, playing: false, position: length }),
    );
  }
  tellOfMusic(world, campaign);
}

export interface MusicStep {
  op: "play" | "pause" | "stop" | "seek";
  trackId?: string;
  /** In seconds. Without one it goes on from where it is. */
  position?: number;
  volume?: number;
  loop?: boolean;
}

/** What is played next is as loud as the last. */
const USUAL = { volume: 0.7, loop: true };

function played(
  world: World,
  player: Player,
  old: MusicState | null,
  { trackId = old?.trackId ?? "", position }: Omit<MusicStep, "op">,
): MusicState {
  const track = trackIn(player, trackId);
  if (!track) throw notFound(NOT_THERE);
  const isOver = track.durationSec > 0 && (old?.position ?? 0) >= track.durationSec;
  const reached = old?.trackId === track.id && !isOver ? old.position : 0;
  return {
    ...USUAL,
    ...old,
    trackId: track.id,
    playing: true,
    position: position ?? reached,
    startedAt: now(world),
  };
}

export function stepMusic(
  world: World,
  me: Person,
  campaign: Campaign,
  { op, ...wishes }: MusicStep,
): Pick<TableState, "music"> {
  checkRuns(campaign, me);
  const player = playerOf(campaign);
  const old = player.music && broughtUpToDate(world, player, player.music);
  if (op === "stop") setMusic(world, campaign, null);
  else if (op === "play") setMusic(world, campaign, played(world, player, old, wishes));
  else if (!old) throw notFound("Nothing is playing.");
  else if (op === "pause") setMusic(world, campaign, { ...old, playing: false });
  else {
    const { position = old.position, volume = old.volume, loop = old.loop } = wishes;
    setMusic(world, campaign, { ...old, position, volume, loop });
  }
  return { music: player.music };
}

/** The length is read from the file, unless that has yet to be made. */
export type NewTrack = Omit<MusicTrack, "id" | "durationSec"> &
  Partial<Pick<MusicTrack, "durationSec">>;

export function addTrack(
  world: World,
  me: Person,
  campaign: Campaign,
  { fileId, title, durationSec }: NewTrack,
): MusicTrack {
  checkRuns(campaign, me);
  const file = fileFor(world, me, fileId);
  const track = {
    id: randomUUID(),
    title,
    fileId,
    durationSec: durationSec ?? soundLength(file.bytes()),
  };
  playerOf(campaign).tracks = [...playerOf(campaign).tracks, track];
  tellOfMusic(world, campaign);
  return track;
}

/** What plays of it stops. */
export function deleteTrack(world: World, me: Person, id: string): void {
  const [campaign, track] = findOwn(world, me, NOT_THERE, (each) =>
    trackIn(playerOf(each), id.toLowerCase()),
  );
  const player = playerOf(campaign);
  player.tracks = player.tracks.filter((each) => each !== track);
  setMusic(world, campaign, player.music?.trackId === track.id ? null : player.music);
}

/** A scene may bring music of its own. The same goes on where it is. */
export function playFor(world: World, campaign: Campaign, { musicTrackId }: KeptScene): void {
  const player = playerOf(campaign);
  const { trackId, playing } = player.music ?? {};
  if (!trackIn(player, musicTrackId ?? "") || (playing && trackId === musicTrackId)) return;
  stepMusic(world, campaign.gm, campaign, { op: "play", trackId: musicTrackId ?? "" });
}
