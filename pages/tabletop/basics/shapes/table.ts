// Reads what the server tells of a table, once, where it comes in.
import type {
  Campaign,
  CampaignHome,
  CampaignSettings,
  LiveState,
} from "../../../../bridge/records/tabletop/Campaign";
import type { Roll } from "../../../../bridge/records/tabletop/Roll";
import type {
  HandoutSummary,
  MusicState,
  MusicTrack,
  TableMember,
  TableState,
} from "../../../../bridge/records/tabletop/TableState";
import { user } from "../../../../bridge/records/User";
import {
  amount,
  count,
  evenEmpty,
  firstOf,
  flag,
  id,
  listOf,
  number,
  oneOf,
  optional,
  or,
  orNull,
  shape,
  text,
  timeOrLongAgo,
  uuid,
} from "../../../../bridge/shape";
import { character } from "./character";
import { combat, pendingDamage } from "./fight";
import { scene, sceneName } from "./scene";
import { token } from "./token";

/** The most that a table keeps in memory. */
export const ROLLS_KEPT = 2000;

export const home = shape<CampaignHome>({ kind: or(oneOf("chat", "nebula"), "chat"), id });

const settings = shape<CampaignSettings>({
  rules: optional(oneOf("2014", "2024")),
  gmApprovesDamage: optional(flag),
  showMonsterHp: optional(oneOf("exact", "bloodied", "none")),
  diceVisibility: optional(oneOf("all", "gm")),
  moveOnTurn: optional(flag),
  leveling: optional(oneOf("milestone", "xp")),
  diagonal: optional(oneOf("5", "5-10")),
  tokensLocked: optional(flag),
  placeHidden: optional(flag),
});

export const live = evenEmpty(
  shape<LiveState>({
    paused: orNull(shape({ by: id, message: or(text, "") })),
    spotlight: orNull(id),
  }),
);

const campaign = shape<Campaign>({
  id: uuid,
  name: or(text, ""),
  home,
  activeSceneId: orNull(id),
  openInCallId: orNull(id),
  live,
  settings: evenEmpty(settings),
  canDelete: or(flag, false),
});

const result = shape<Roll["result"]>({
  total: or(number, 0),
  natural: orNull(number),
  breakdown: or(text, ""),
  label: orNull(text),
});

export const roll = shape<Roll>({
  id,
  userId: orNull(id),
  characterId: orNull(id),
  expression: or(text, ""),
  label: orNull(text),
  visibility: or(oneOf("all", "gm", "whisper"), "all"),
  whisperTo: listOf(id),
  total: number,
  result: evenEmpty(result),
  createdAt: timeOrLongAgo,
});

export const handout = shape<HandoutSummary>({
  id,
  title: or(text, ""),
  imageFileId: orNull(uuid),
  shared: or(oneOf("gm", "all", "some"), "gm"),
  updatedAt: timeOrLongAgo,
});

export const music = shape<MusicState>({
  trackId: id,
  playing: or(flag, false),
  position: or(amount, 0),
  startedAt: or(number, 0),
  volume: or(amount, 1),
  loop: or(flag, false),
});

export const track = shape<MusicTrack>({
  id,
  title: or(text, ""),
  fileId: uuid,
  durationSec: or(amount, 0),
});

export const role = or(oneOf("gm", "player"), "player");

export const member = shape<TableMember>({ userId: id, role, user: orNull(user) });

export const tableState = shape<TableState>({
  seq: count,
  serverNow: or(number, 0),
  campaign,
  myRole: role,
  members: listOf(member),
  present: listOf(id),
  scenes: listOf(sceneName),
  scene: orNull(scene),
  tokens: listOf(token),
  characters: listOf(character),
  rolls: firstOf(ROLLS_KEPT, roll),
  pending: listOf(pendingDamage),
  combat: orNull(combat),
  handouts: listOf(handout),
  music: orNull(music),
  tracks: listOf(track),
});
