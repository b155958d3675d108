// Which channels a constellation follows, and what becomes of their news.
import { randomUUID } from "node:crypto";
import type {
  AlertPost,
  LiveAlert,
  LiveAlertsView,
} from "../../../../../bridge/records/constellations/LiveAlerts";
import type { Person } from "../../people";
import { perWorld } from "../../perWorld";
import { conflict, forbidden, invalid, orNotFound } from "../../refusal";
import type { World } from "../../world";
import type { Constellation } from "../constellation";
import { pickedNebula } from "../nebulas";
import { callableRoles, can, checkCan } from "../rights";
import { findChannel } from "./channels";

/**
 * Keeps, for each constellation, the channels it follows and how it tells of its members' own
 * streams. The WeakMap doesn't hold on to a constellation that nothing else refers to. Reading the
 * view or changing the settings takes `manageConstellation`, and new wishes pass `checkWish`
 * before they are stored. Announcements read the same objects through `alertsOf` and write the
 * time of the last alert into them.
 */
interface Kept {
  alerts: LiveAlert[];
  members: AlertPost | null;
}

const kept = perWorld(() => new WeakMap<Constellation, Kept>());

/**
 * Gives the kept object, not a copy, so changes made to it last. That is why the empty one is
 * stored at the first call.
 */
export function alertsOf(world: World, constellation: Constellation): Kept {
  const found = kept(world).get(constellation) ?? { alerts: [], members: null };
  kept(world).set(constellation, found);
  return found;
}

const alertIn = (world: World, constellation: Constellation, id: string): LiveAlert =>
  orNotFound(
    alertsOf(world, constellation).alerts.find((alert) => alert.id === id),
    "That channel isn't followed anymore.",
  );

/**
 * Capitals don't matter: "Nova" and "nova" are one channel, but only on the same site.
 */
export const isChannel = (alert: LiveAlert, site: LiveAlert["site"], name: string): boolean =>
  alert.site === site && alert.channelName.toLowerCase() === name.toLowerCase();

export function liveAlertsFor(
  world: World,
  me: Person,
  constellation: Constellation,
): LiveAlertsView {
  checkCan(constellation, me, "manageConstellation");
  return {
    ...alertsOf(world, constellation),
    sites: { twitch: true, kick: true, youtube: true, youtubeHandles: true },
    canPingEveryone: can(constellation, me, "mentionEveryone"),
  };
}

function mayPing(constellation: Constellation, me: Person, ping: string): boolean {
  if (ping === "everyone" || ping === "here") return can(constellation, me, "mentionEveryone");
  return callableRoles(constellation, me).some(({ id }) => id === ping);
}

/**
 * The setting for members' streams has neither site nor `watchNebulaId`, so both may be missing.
 */
type Wish = AlertPost & Partial<Pick<LiveAlert, "site" | "watchNebulaId">>;

/** What somebody does not see, or could not pick, may stay as it was. */
function checkWish(
  constellation: Constellation,
  me: Person,
  wish: Wish,
  before: Wish | null = null,
): void {
  const { nebulaId, watchNebulaId, site, ping } = wish;
  pickedNebula(constellation, me, nebulaId ?? "", before?.nebulaId);
  if (watchNebulaId) {
    if (site === "youtube") throw invalid("Only streams are offered in a nebula.");
    pickedNebula(constellation, me, watchNebulaId, before?.watchNebulaId, "voice");
  }
  // Only a new ping needs the right. Who may not mention everyone can still reword an alert that
  // does so, but can't switch another alert to it.
  if (ping && ping !== before?.ping && !mayPing(constellation, me, ping))
    throw forbidden("You can't ping them here.");
}

type NewAlert = Required<Wish> & { channel: string };

/** It is found by its name or its address. */
export function followChannel(
  world: World,
  me: Person,
  constellation: Constellation,
  { channel, ...wish }: NewAlert,
): void {
  checkCan(constellation, me, "manageConstellation");
  checkWish(constellation, me, wish);
  // Compared by the name found, not by what was typed, so "twitch.tv/Nova" is refused when nova is
  // followed.
  const channelName = findChannel(wish.site, channel);
  const { alerts } = alertsOf(world, constellation);
  if (alerts.some((alert) => isChannel(alert, wish.site, channelName)))
    throw conflict("That channel is followed already.");
  alerts.push({ ...wish, id: randomUUID(), channelName, lastAlertAt: null });
}

export function changeAlert(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
  change: Omit<Wish, "site">,
): void {
  checkCan(constellation, me, "manageConstellation");
  const alert = alertIn(world, constellation, id);
  // Checks the alert as it would be afterwards. Its site isn't part of `change`, and without the
  // merge a YouTube alert could be given a `watchNebulaId`.
  checkWish(constellation, me, { ...alert, ...change }, alert);
  Object.assign(alert, change);
}

export function unfollowChannel(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
): void {
  checkCan(constellation, me, "manageConstellation");
  const { alerts } = alertsOf(world, constellation);
  // `alertIn` throws for an unknown id. Otherwise `indexOf` could give -1, and `splice` would
  // remove the last alert.
  alerts.splice(alerts.indexOf(alertIn(world, constellation, id)), 1);
}

/** Null switches them off. */
export function setMembersStreams(
  world: World,
  me: Person,
  constellation: Constellation,
  wish: AlertPost | null,
): void {
  checkCan(constellation, me, "manageConstellation");
  const all = alertsOf(world, constellation);
  // On a failed check the old setting stays, as it is replaced only afterwards.
  if (wish) checkWish(constellation, me, wish, all.members);
  all.members = wish;
}
