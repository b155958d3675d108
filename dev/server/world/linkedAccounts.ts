// The accounts on other sites that people have linked.
import type { StreamSource } from "../../../bridge/records/FriendLiveStream";
import {
  LINKED_SITES,
  type LinkedAccount,
  type LinkedAccounts,
  type LinkedSite,
  type SteamAccount,
  type StreamAccount,
} from "../../../bridge/records/LinkedAccount";
import type { Person } from "./people";
import { perWorld } from "./perWorld";
import { randomDigits } from "./random";
import { orNotFound } from "./refusal";
import { push } from "./sessions";
import type { World } from "./world";

type OwnStreamAccount = Omit<StreamAccount, "live">;

export interface OwnAccounts {
  twitch?: OwnStreamAccount;
  kick?: OwnStreamAccount;
  steam?: SteamAccount & { steamId: string };
}

/** By the tickets of the pages on which people sign in to another site. */
const linkSignIns = perWorld(() => new Map<string, { person: Person; site: LinkedSite }>());

/** A person's name as a channel's address has it. */
export const channelNameOf = ({ username }: Person) =>
  username.toLowerCase().replace(/[^a-z0-9_]/g, "_");

/** Does nothing about an account that is linked already. */
export function linkAccount(world: World, me: Person, site: LinkedSite): void {
  if (me.accounts[site]) return;
  const linkedAt = world.clock.stamp();
  if (site === "steam") {
    me.accounts.steam = {
      provider: site,
      steamId: `7656119${randomDigits(10)}`,
      displayName: me.displayName,
      linkedAt,
      settings: { myGames: true, playing: true, showLink: true },
      syncedAt: null,
    };
  } else {
    me.accounts[site] = {
      provider: site,
      displayName: channelNameOf(me),
      linkedAt,
      settings: { tellFriends: "all", chosen: [], showLive: true, postInConstellations: false },
    };
  }
  push(world, me, "connections:changed");
}

const NOT_LINKED = "That account isn't linked.";

export const channelOn = ({ accounts }: Person, site: StreamSource) =>
  orNotFound(accounts[site], NOT_LINKED);

export const steamOf = ({ accounts }: Person) => orNotFound(accounts.steam, NOT_LINKED);

/** The stream that runs on the person's channel. */
export const streamOf = ({ streams }: World, me: Person, site: StreamSource) =>
  streams.find(({ userId, source }) => userId === me.id && source === site);

/** As its owner sees it. */
export function linkedAccountOf(world: World, me: Person, site: LinkedSite): LinkedAccount {
  if (site === "steam") return steamOf(me);
  return { ...channelOn(me, site), live: streamOf(world, me, site) ?? null };
}

export const linkedAccountsOf = (world: World, me: Person): LinkedAccounts => ({
  accounts: LINKED_SITES.filter((site) => me.accounts[site]).map((site) =>
    linkedAccountOf(world, me, site),
  ),
  available: { twitch: true, kick: true, steam: true },
});

/** Opens the site's sign-in page, and answers its ticket. */
export function startLink(world: World, person: Person, site: LinkedSite): string {
  const ticket = randomDigits(9);
  linkSignIns(world).set(ticket, { person, site });
  return ticket;
}

/** The person has signed in on the site's page. Answers whether it was still waiting for that. */
export function finishLink(world: World, ticket: string): boolean {
  const signIn = linkSignIns(world).get(ticket);
  if (signIn) linkAccount(world, signIn.person, signIn.site);
  return linkSignIns(world).delete(ticket);
}
