import type { Character } from "../bridge/records/tabletop/Character";
import type { Hit } from "../bridge/records/tabletop/Combat";
import type { CampaignHub, GameSession } from "../bridge/records/tabletop/Hub";
import type { Roll } from "../bridge/records/tabletop/Roll";
import type { Scene } from "../bridge/records/tabletop/Scene";
import type { TableState } from "../bridge/records/tabletop/TableState";
import type { Token } from "../bridge/records/tabletop/Token";
import { DEFAULT_GRID } from "../pages/tabletop/rules/map";
import { normalizeSheet } from "../pages/tabletop/rules/normalizeSheet";
import { aFriend, aUser } from "./records";

const CAMPAIGN_ID = "0c5f8e21-7d4a-4b93-a6e8-f1029b7d3c54";
const SCENE_ID = "e7a40b96-2c1d-4f58-93b7-5d6e8f0a1c23";
const NOON = "2025-03-03T12:00:00.000Z";

export const idOf = (count: number): string =>
  `00000000-0000-4000-8000-${String(count).padStart(12, "0")}`;

export const aScene = (changes: Partial<Scene> = {}): Scene => ({
  id: SCENE_ID,
  campaignId: CAMPAIGN_ID,
  name: "The Sunken Crypt",
  position: 0,
  widthPx: 1400,
  heightPx: 980,
  grid: DEFAULT_GRID,
  backgroundFileId: null,
  theme: "stone",
  built: {},
  fog: { enabled: false, revealed: [] },
  musicTrackId: null,
  updatedAt: NOON,
  ...changes,
});

export const aToken = (changes: Partial<Token> = {}): Token => ({
  id: "4b9d2e70-81f5-4c3a-b6d9-0e7a5c1f8b36",
  sceneId: SCENE_ID,
  layer: "tokens",
  characterId: null,
  name: "Goblin",
  imageFileId: null,
  x: 70,
  y: 70,
  w: 1,
  h: 1,
  rotation: 0,
  bars: [null, null, null],
  conditions: [],
  aura: null,
  showName: true,
  controlledBy: [],
  z: 0,
  updatedAt: NOON,
  ...changes,
});

/** A blow that took 5 from the usual token. */
export const aHit = (changes: Partial<Hit> = {}): Hit => ({
  attackerTokenId: null,
  targetTokenId: aToken().id,
  kind: "melee",
  miss: false,
  crit: false,
  amount: 5,
  amountHidden: false,
  bloodied: false,
  defeated: false,
  concentrationDc: null,
  ...changes,
});

type Full = Extract<Character, { full: true }>;

export const aCharacter = (changes: Partial<Full> = {}): Full => ({
  id: "92c6f1d8-5e3b-4a07-8d2f-b7e4c0a9561d",
  kind: "pc",
  name: "Bramble",
  ownerId: aUser().id,
  portraitFileId: null,
  ddbUrl: null,
  srdMonster: null,
  full: true,
  sheet: { ...normalizeSheet(null) },
  ...changes,
});

export const aRoll = (changes: Partial<Roll> = {}): Roll => ({
  id: "d3e8a5b2-6f71-4c94-9b0e-2a7c5d1f4e86",
  userId: aUser().id,
  characterId: null,
  expression: "1d20+3",
  label: null,
  visibility: "all",
  whisperTo: [],
  total: 14,
  result: { total: 14, natural: 11, breakdown: "11 + 3 = 14", label: null },
  createdAt: NOON,
  ...changes,
});

/** At which `aUser()` plays, and a friend is the game master. */
export function aTable(changes: Partial<TableState> = {}): TableState {
  const [me, friend] = [aUser(), aFriend()];
  const scene = aScene();
  return {
    seq: 0,
    serverNow: Date.parse(NOON),
    campaign: {
      id: CAMPAIGN_ID,
      name: "The Sunken Crypt",
      home: { kind: "chat", id: "c4a81e37-52d9-4b06-8f3a-71e6d0b9a245" },
      activeSceneId: scene.id,
      openInCallId: null,
      live: { paused: null, spotlight: null },
      settings: {},
      canDelete: false,
    },
    myRole: "player",
    members: [
      { userId: friend.id, role: "gm", user: friend },
      { userId: me.id, role: "player", user: me },
    ],
    present: [me.id],
    scenes: [{ id: scene.id, name: scene.name, active: true }],
    scene,
    tokens: [aToken()],
    characters: [],
    rolls: [],
    pending: [],
    combat: null,
    handouts: [],
    music: null,
    tracks: [],
    ...changes,
  };
}

export const aSession = (changes: Partial<GameSession> = {}): GameSession => ({
  id: idOf(1),
  number: 1,
  title: "",
  startsAt: null,
  before: false,
  recap: "",
  recapPostedAt: null,
  stats: { fights: 0, defeated: {}, crits: 0, biggest: null },
  rsvps: [],
  ...changes,
});

export const aHub = (changes: Partial<CampaignHub> = {}): CampaignHub => ({
  pitch: "",
  bannerFileId: null,
  progress: { level: 1, sessionsBefore: 0 },
  sessions: [],
  party: [],
  quests: [],
  loot: { coins: { cp: 0, sp: 0, ep: 0, gp: 0, pp: 0 }, items: [] },
  journal: [],
  ...changes,
});
