// The accounts on other sites that I have linked, and what can be done with them.
import { requestAs } from "../../../../bridge/answers";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import {
  changedAccount,
  LINKED_SITES,
  type LinkedAccount,
  type LinkedAccounts,
  type LinkedSite,
  type LiveAlertSettings,
  linkedAccounts,
  type SteamAccount,
  type SteamSettings,
  type StreamAccount,
  steamSync,
} from "../../../../bridge/records/LinkedAccount";
import { nothing } from "../../../../bridge/shape";
import { followChanges } from "../../../foundation/answers/followChanges";
import type { Tell } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { accountCopy } from "../../../people/basics/account/accountCopy";

/**
 * null as long as no accounts have been loaded. The helpers below take it as it is, so callers
 * needn't check first.
 */
type Linked = LinkedAccounts | null;
/**
 * Partial, because a save sends only what changes and leaves the other settings alone.
 */
type Settings = Partial<LiveAlertSettings> | Partial<SteamSettings>;

const PATH = "/connections";

/**
 * The one copy of the accounts that all functions here read, change and reload, so the page sees
 * each result without being told.
 */
const copy = accountCopy("linked accounts", () =>
  requestAs(linkedAccounts, nimbro.tools.request, "GET", PATH),
);

export const useLinkedAccounts = copy.useKept;

const isSteam = (account: LinkedAccount): account is SteamAccount => account.provider === "steam";
const isStream = (account: LinkedAccount): account is StreamAccount => !isSteam(account);

/**
 * undefined both when the site isn't linked and when nothing is loaded yet.
 */
const accountOn = (linked: Linked, site: LinkedSite) =>
  linked?.accounts.find(({ provider }) => provider === site);

export const isLinked = (linked: Linked, site: LinkedSite) => accountOn(linked, site) !== undefined;

/** Twitch before Kick. */
export const streamsIn = (linked: Linked) =>
  LINKED_SITES.flatMap((site) => accountOn(linked, site) ?? []).filter(isStream);

export const steamIn = (linked: Linked) => linked?.accounts.find(isSteam);

/**
 * Makes new objects and leaves the old ones as they were, so a shown change can be taken back.
 */
const withEach = (linked: Linked, change: (account: LinkedAccount) => LinkedAccount): Linked =>
  linked && { ...linked, accounts: linked.accounts.map(change) };

/** Keeps them current until its end. */
export function followLinkedAccounts(): () => void {
  // The store outlives the page, and so would a problem from an earlier visit.
  useLinkedAccounts.setState({ problem: null });
  return followChanges(copy.load, ({ type }) => type === "connections:changed");
}

/** At the same time on each site. One refusal counts for all. */
async function save(
  accounts: readonly LinkedAccount[],
  settings: Settings,
): Promise<ApiResult<(LinkedAccount | null)[]>> {
  const answers = await Promise.all(
    accounts.map(({ provider }) =>
      requestAs(changedAccount, nimbro.tools.request, "PATCH", `${PATH}/${provider}`, { settings }),
    ),
  );
  // All answers are in by now. With Twitch saved and Kick refused, the result is Kick's refusal,
  // and what Twitch saved is not passed on.
  const refusal = answers.find((answer) => !answer.ok);
  if (refusal) return refusal;
  // An answer may hold null for the account, which flatMap keeps. Without accounts no request goes
  // out and the result is an empty success.
  return { ok: true, data: answers.flatMap((answer) => (answer.ok ? answer.data.account : [])) };
}

/**
 * The path shared by both kinds of settings: show draws the change at once, send carries it to the
 * server, take puts the answer in its place. send is a function, so that its request can be built
 * from the newest accounts when its turn comes.
 */
async function change(
  record: string,
  show: (linked: Linked) => Linked,
  send: (newest: Linked) => ReturnType<typeof save>,
  tell: Tell,
): Promise<void> {
  // Lays the saved accounts over the old ones by site. Where the answer has none, or null, the old
  // one stays.
  const take = (linked: Linked, saved: (LinkedAccount | null)[]) =>
    withEach(linked, (old) => saved.find((account) => account?.provider === old.provider) ?? old);
  const answer = await copy.change(record, { show, send, take, tell });
  // One of two sites may have taken it.
  if (answer?.ok === false) void copy.load();
}

/**
 * Both streaming sites share one set of these settings, which the first one shows. `settingsFrom` is
 * given the newest, and may run again on what it has changed.
 */
export function changeLiveAlerts(
  settingsFrom: (now: LiveAlertSettings) => Partial<LiveAlertSettings>,
  tell: Tell,
): Promise<void> {
  function changesTo(linked: Linked): Partial<LiveAlertSettings> {
    // Twitch if it is linked, else Kick. Without either there are no changes, and save has nobody
    // to send to.
    const [first] = streamsIn(linked);
    return first ? settingsFrom(first.settings) : {};
  }
  function show(linked: Linked): Linked {
    // Worked out once from the first account, then laid over both. If Twitch has A chosen, Kick
    // has C, and B is picked, both end with A and B. Settings outside the changes stay as each
    // account has them.
    const changes = changesTo(linked);
    return withEach(linked, (account) =>
      isStream(account) ? { ...account, settings: { ...account.settings, ...changes } } : account,
    );
  }
  return change("streams", show, (now) => save(streamsIn(now), changesTo(now)), tell);
}

export function changeSteam(changes: Partial<SteamSettings>, tell: Tell): Promise<void> {
  const show = (linked: Linked) =>
    withEach(linked, (account) =>
      isSteam(account) ? { ...account, settings: { ...account.settings, ...changes } } : account,
    );
  // Before the first load there is no account, so nothing is sent.
  const send = (now: Linked) => save(now?.accounts.filter(isSteam) ?? [], changes);
  return change("steam", show, send, tell);
}

/** Answers how many games have come, or null when it failed. */
export async function syncSteam(tell: Tell) {
  const call = requestAs(steamSync, nimbro.tools.request, "POST", `${PATH}/steam/sync`);
  const answer = await copy.write(call, tell);
  if (!answer?.ok) return null;
  // Not waited for: the caller can give its notice at once, and the new game count follows.
  void copy.load();
  return answer.data;
}

export async function unlink(site: LinkedSite, tell: Tell): Promise<void> {
  const call = requestAs(nothing, nimbro.tools.request, "DELETE", `${PATH}/${site}`);
  const answer = await copy.write(call, tell);
  if (!answer?.ok) return;
  // Takes the account out of the copy at once, without waiting for the load that follows. A
  // refusal returns earlier and leaves the account in place.
  copy.hear(
    (linked) =>
      linked && {
        ...linked,
        accounts: linked.accounts.filter(({ provider }) => provider !== site),
      },
  );
  void copy.load();
}
