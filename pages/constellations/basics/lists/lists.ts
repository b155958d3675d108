// What I have of all my constellations: their cards, the folders in which I keep them, the nebulas that I
// have pinned, and the news.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import type { Folder } from "../../../../bridge/records/constellations/Folder";
import type { WaitingInvite } from "../../../../bridge/records/constellations/Joining";
import type { NebulaNews, NebulaPin } from "../../../../bridge/records/constellations/Nebula";
import { reload } from "../../../foundation/answers/bursts";
import { reuse } from "../../../foundation/answers/reuse";
import { serverCopy } from "../../../foundation/answers/serverCopy";
import { session, sessionStore } from "../../../foundation/answers/session";
import { mayPass, tryLater } from "../../../foundation/answers/tryLater";
import { readStored, writeStored } from "../../../foundation/storage";
import { showToast } from "../../../foundation/toast";
import { useMyAccount } from "../../../people/basics/account/myAccount";
import { api } from "../client";

/** Empty also before the first answer. */
export const useCards = sessionStore((): readonly ConstellationCard[] => []);
/** To constellations that I am not in yet. They come with the cards. */
export const useInvites = sessionStore((): readonly WaitingInvite[] => []);
export const useFolders = sessionStore((): readonly Folder[] => []);
export const usePins = sessionStore((): readonly NebulaPin[] => []);
export const useNews = sessionStore((): readonly NebulaNews[] => []);

/** Which of them have come. */
export const useKnownLists = sessionStore(() => ({
  cards: false,
  folders: false,
  pins: false,
  news: false,
}));

/** The id of whoever was here last, if they are in any. */
const MEMBER_KEY = "nimbro.cxMember";

/** Whether I am in any. Until that is known, it is as it was the last time, and nothing moves for it. */
export function useIsInSome(): boolean {
  const isInSome = useCards((all) => all.length > 0);
  const known = useKnownLists((lists) => lists.cards);
  return isInSome || (!known && readStored(MEMBER_KEY) === session()?.user.id);
}

type List = "cards" | "folders" | "pins" | "news";

/** An account that its family manages has none. */
const load = (list: List) => async (): Promise<void> => {
  if (!useMyAccount.getState().restricted) await { cards, folders, pins, news }[list].load();
};

export const loadCards = load("cards");
export const loadFolders = load("folders");
export const loadPins = load("pins");
export const loadNews = load("news");

export const reloadLists = () => reload(loadCards, loadPins, loadNews);

const untilKnown = (list: List) => (answer: ApiResult<unknown>) => {
  if (useKnownLists.getState()[list]) return;
  if (answer.ok) useKnownLists.setState({ [list]: true });
  else if (mayPass(answer)) tryLater(`constellations:${list}`, load(list));
};

export const cards = serverCopy(useCards, {
  ask: api.dashboard,
  take: (old, { constellations }) => reuse(old, constellations),
  onAnswer(answer) {
    if (answer.ok) {
      const { constellations, invites } = answer.data;
      useInvites.setState(reuse(useInvites.getState(), invites), true);
      writeStored(MEMBER_KEY, constellations.length > 0 ? session()?.user.id : null);
    }
    untilKnown("cards")(answer);
  },
});

export const folders = serverCopy(useFolders, {
  ask: api.folders,
  take: (old, answer) => reuse(old, answer.folders),
  onAnswer: untilKnown("folders"),
});

export const pins = serverCopy(usePins, {
  ask: api.pins,
  take: (old, answer) => reuse(old, answer.pins),
  onAnswer: untilKnown("pins"),
});

export const news = serverCopy(useNews, {
  ask: api.news,
  take: (old, answer) => reuse(old, answer.news),
  onAnswer: untilKnown("news"),
});

export const isPinned = (list: readonly NebulaPin[], nebulaId: string) =>
  list.some(({ nebula }) => nebula.id === nebulaId);

/** The nebula has a name that people know it by. */
export async function togglePin(
  constellationId: string,
  nebula: { id: string; name: string },
): Promise<void> {
  const wasPinned = isPinned(usePins.getState(), nebula.id);
  const answer = await pins.change("pins", {
    show: (old) => (wasPinned ? old.filter((pin) => pin.nebula.id !== nebula.id) : old),
    send: () => (wasPinned ? api.unpin : api.pin)(constellationId, nebula.id),
    take: (old, answered) => reuse(old, answered.pins),
    tell: showToast,
  });
  if (!answer?.ok) return;
  showToast(
    wasPinned
      ? `Unpinned #${nebula.name} from your Nimbro dock.`
      : `Pinned #${nebula.name} to your Nimbro dock.`,
  );
}
