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
import { nimbro } from "../../../foundation/bridge";
import { followChanges } from "../../../foundation/followChanges";
import { reuse } from "../../../foundation/reuse";
import { serverCopy } from "../../../foundation/serverCopy";
import { sessionStore } from "../../../foundation/session";

type Linked = LinkedAccounts | null;
type Settings = Partial<LiveAlertSettings> | Partial<SteamSettings>;
/** Hears why something was refused. */
type Tell = (message: string) => void;

interface State {
  /** Null until they have come. */
  linked: Linked;
  /** Why the last load failed. */
  problem: string | null;
}

const PATH = "/connections";

export const useLinkedAccounts = sessionStore<State>(() => ({ linked: null, problem: null }));

const isSteam = (account: LinkedAccount): account is SteamAccount => account.provider === "steam";
const isStream = (account: LinkedAccount): account is StreamAccount => !isSteam(account);

export const streamsIn = (linked: Linked) => linked?.accounts.filter(isStream) ?? [];
export const steamIn = (linked: Linked) => linked?.accounts.find(isSteam);

export const isLinked = (linked: Linked, site: LinkedSite) =>
  linked?.accounts.some(({ provider }) => provider === site) ?? false;

/** One for each site at most, Twitch before Kick before Steam. */
const inOrder = ({ accounts, available }: LinkedAccounts): LinkedAccounts => ({
  available,
  accounts: LINKED_SITES.flatMap(
    (site) => accounts.find(({ provider }) => provider === site) ?? [],
  ),
});

const withEach = (linked: Linked, change: (account: LinkedAccount) => LinkedAccount): Linked =>
  linked && { ...linked, accounts: linked.accounts.map(change) };

const copy = serverCopy(
  {
    getState: () => useLinkedAccounts.getState().linked,
    setState: (linked) => useLinkedAccounts.setState({ linked }),
  },
  {
    ask: () => requestAs(linkedAccounts, nimbro.tools.request, "GET", PATH),
    take: (old: Linked, answer): Linked => reuse(old, inOrder(answer)),
    onAnswer: (answer) =>
      useLinkedAccounts.setState({ problem: answer.ok ? null : answer.message }),
  },
);

/** Keeps them current until its end. */
export function followLinkedAccounts(): () => void {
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
  const refusal = answers.find((answer) => !answer.ok);
  if (refusal) return refusal;
  return { ok: true, data: answers.flatMap((answer) => (answer.ok ? answer.data.account : [])) };
}

async function change(
  record: string,
  show: (linked: Linked) => Linked,
  send: (newest: Linked) => ReturnType<typeof save>,
  tell: Tell,
): Promise<void> {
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
    const [first] = streamsIn(linked);
    return first ? settingsFrom(first.settings) : {};
  }
  function show(linked: Linked): Linked {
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
  const send = (now: Linked) => save(now?.accounts.filter(isSteam) ?? [], changes);
  return change("steam", show, send, tell);
}

/** Answers how many games have come, or null when it failed. */
export async function syncSteam(tell: Tell) {
  const call = requestAs(steamSync, nimbro.tools.request, "POST", `${PATH}/steam/sync`);
  const answer = await copy.write(call, tell);
  if (!answer?.ok) return null;
  void copy.load();
  return answer.data;
}

export async function unlink(site: LinkedSite, tell: Tell): Promise<void> {
  const call = requestAs(nothing, nimbro.tools.request, "DELETE", `${PATH}/${site}`);
  const answer = await copy.write(call, tell);
  if (!answer?.ok) return;
  copy.hear(
    (linked) =>
      linked && {
        ...linked,
        accounts: linked.accounts.filter(({ provider }) => provider !== site),
      },
  );
  void copy.load();
}
