/*
 * Maps requests about a campaign's hub onto the world functions: settings, sessions, quests, loot
 * and journal. Routes under a campaign id spread onCampaign into the function's first arguments;
 * those that name a session, quest or journal entry pass world, me and the bare id, so the
 * functions behind them start from that id alone. Deleting goes through removeKept, which is told
 * by a string such as "quests" which collection is meant.
 */
import { HUB_LIMITS } from "../../../../bridge/records/tabletop/Hub";
import {
  type Field,
  flag,
  id,
  listOf,
  nullable,
  number,
  oneOf,
  optional,
  recordOf,
  text,
  wholeNumber,
} from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import { changeHub, hubFor } from "../../world/tabletop/hub/hub";
import { changeKept, removeKept } from "../../world/tabletop/hub/kept";
import { giveLoot, setLoot, splitCoins } from "../../world/tabletop/hub/loot";
import {
  answerSession,
  changeSession,
  continueCampaign,
  draftRecap,
  planSession,
} from "../../world/tabletop/hub/sessions";
import { makeQuest, rewriteJournal, writeJournal } from "../../world/tabletop/hub/writings";
import { campaignIn, onCampaign } from "../lookUp";

/**
 * Both the hub's progress and the continue request use this, so a level has one range whichever
 * way it gets in: 1 and 20 pass, 0 and 21 don't.
 */
const level = wholeNumber(1, 20);
const sessionsBefore = wholeNumber(0, 999);
const title = text(HUB_LIMITS.title);
const NAME = text(100);
const LONG = text(HUB_LIMITS.recap);

/**
 * Takes the shape that Date's toISOString gives for a four-digit year, milliseconds and Z
 * included: a time part of T18:30:00.000Z passes, T18:30Z doesn't. Null passes too, and as the
 * routes wrap this in optional, null and leaving it out are two different requests.
 */
const startsAt: Field<string | null> = {
  accepts: (value): value is string | null =>
    value === null ||
    (typeof value === "string" && /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/.test(value)),
};

/**
 * One range for all five coins, so no pile can be sent below zero.
 */
const coins = number(0, 1e9);
/**
 * The PUT takes the loot whole: coins and items both have to be sent, even when one alone has
 * changed. An item's qty starts at 1, so one that is used up is left out of the list, not sent
 * with 0.
 */
const loot = recordOf({
  coins: recordOf({ cp: coins, sp: coins, ep: coins, gp: coins, pp: coins }),
  items: listOf(
    recordOf({
      id: text(40),
      name: NAME,
      qty: wholeNumber(1, 999),
      notes: text(500),
      homebrewId: optional(text(40)),
    }),
  ),
});

/**
 * Writing an entry requires all of these; rewriting wraps each in optional, so a limit changed
 * here holds for both. A new entry without a picture has to send pictureFileId as null, since
 * nullable alone doesn't let it be left out.
 */
const journal = {
  kind: oneOf("npc", "place", "item", "lore"),
  name: NAME,
  text: LONG,
  hidden: flag,
  gmNotes: LONG,
  pictureFileId: nullable(id),
};

/** What a campaign keeps between its evenings. */
export const hubRoutes: Route[] = [
  api("GET /campfire/campaigns/:id/hub", (call) => hubFor(campaignIn(call), call.me)),
  form(
    "PATCH /campfire/campaigns/:id/hub",
    {
      pitch: optional(text(HUB_LIMITS.pitch)),
      bannerFileId: optional(nullable(id)),
      progress: optional(recordOf({ level, sessionsBefore })),
    },
    (call) => changeHub(...onCampaign(call), call.body),
  ),
  form(
    "POST /campfire/campaigns/:id/continue",
    { sessionsBefore, level, story: optional(LONG), quests: listOf(title, 30) },
    (call) => continueCampaign(...onCampaign(call), call.body),
  ),

  form(
    "POST /campfire/campaigns/:id/sessions",
    { title: optional(title), startsAt: optional(startsAt) },
    (call) => planSession(...onCampaign(call), call.body),
  ),
  form(
    "PATCH /campfire/sessions/:id",
    {
      title: optional(title),
      startsAt: optional(startsAt),
      recap: optional(LONG),
      post: optional(flag),
    },
    ({ world, me, params, body }) => changeSession(world, me, params.id, body),
  ),
  api("DELETE /campfire/sessions/:id", ({ world, me, params }) =>
    removeKept(world, me, "sessions", params.id),
  ),
  api("POST /campfire/sessions/:id/draft", ({ world, me, params }) =>
    draftRecap(world, me, params.id),
  ),
  form(
    "PUT /campfire/sessions/:id/rsvp",
    { answer: oneOf("yes", "maybe", "no") },
    ({ world, me, params, body }) => answerSession(world, me, params.id, body.answer),
  ),

  form(
    "POST /campfire/campaigns/:id/quests",
    { title, giver: text(80), hidden: flag, sort: wholeNumber(0, 9999) },
    (call) => makeQuest(...onCampaign(call), call.body),
  ),
  form(
    "PATCH /campfire/quests/:id",
    { status: optional(oneOf("open", "done", "failed")), hidden: optional(flag) },
    ({ world, me, params, body }) => changeKept(world, me, "quests", params.id, body),
  ),
  api("DELETE /campfire/quests/:id", ({ world, me, params }) =>
    removeKept(world, me, "quests", params.id),
  ),

  form("PUT /campfire/campaigns/:id/loot", { loot }, (call) =>
    setLoot(...onCampaign(call), call.body.loot),
  ),
  api("POST /campfire/campaigns/:id/loot/split", (call) => splitCoins(...onCampaign(call))),
  form("POST /campfire/campaigns/:id/loot/give", { itemId: text(40), characterId: id }, (call) =>
    giveLoot(...onCampaign(call), call.body),
  ),

  form("POST /campfire/campaigns/:id/journal", journal, (call) =>
    writeJournal(...onCampaign(call), call.body),
  ),
  form(
    "PATCH /campfire/journal/:id",
    {
      kind: optional(journal.kind),
      name: optional(journal.name),
      text: optional(journal.text),
      hidden: optional(journal.hidden),
      gmNotes: optional(journal.gmNotes),
      pictureFileId: optional(journal.pictureFileId),
    },
    ({ world, me, params, body }) => rewriteJournal(world, me, params.id, body),
  ),
  api("DELETE /campfire/journal/:id", ({ world, me, params }) =>
    removeKept(world, me, "journal", params.id),
  ),
];
