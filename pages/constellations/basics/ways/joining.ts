// The ways into a constellation, and the dialogs by which one makes or joins one.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { ConstellationMark } from "../../../../bridge/records/Board";
import type { DirectoryEntry, Named } from "../../../../bridge/records/constellations/Joining";
import { reload } from "../../../foundation/answers/bursts";
import { whereDialogAsked } from "../../../foundation/answers/lateAnswers";
import { answerOf, sessionStore, type Tell } from "../../../foundation/answers/session";
import { showToast } from "../../../foundation/toast";
import { firstName } from "../../../people/basics/names";
import { api } from "../client";
import { loadCards } from "../lists/lists";
import { goTo, placeUpThere } from "./phase";

type JoiningDialog =
  | { kind: "create"; tab: "create" | "join" }
  /** Whom a moderator has to let in asks first. */
  | { kind: "ask"; entry: DirectoryEntry };

/** One at a time, up there. */
export const useJoining = sessionStore(() => ({ dialog: null as JoiningDialog | null }));

export const openCreateJoin = (tab: "create" | "join") =>
  useJoining.setState({ dialog: { kind: "create", tab } });

export const askToJoin = (entry: DirectoryEntry) =>
  useJoining.setState({ dialog: { kind: "ask", entry } });

export const closeJoining = () => useJoining.setState({ dialog: null });

/** From the dashboard, or one that I have just come into. */
export function openConstellation(constellationId: string): void {
  goTo({ constellationId, nebulaId: null });
  reload(loadCards);
}

/**
 * Waits for an answer that lets me in. A good one closes the dialog that asked, and no other. What I am
 * in then opens, unless I have gone on to something else. Gives whether the answer was good.
 */
export async function enterBy<Data>(
  asking: Promise<ApiResult<Data> | null>,
  /** Null where it has led nowhere yet. */
  enteredBy: (data: Data) => string | null,
  /** Leads there from outside the dialogs up there. One that is open then has not asked, and stays. */
  open?: (constellationId: string) => void,
): Promise<boolean> {
  const [answer, isHere, isOpen] = await whereDialogAsked(
    asking,
    useJoining,
    ({ dialog }) => (open ? null : dialog),
    placeUpThere,
  );
  if (!answer?.ok) return false;
  if (isOpen) closeJoining();
  const entered = enteredBy(answer.data);
  if (entered && isHere) (open ?? openConstellation)(entered);
  else reload(loadCards);
  return true;
}

/** Those that I have asked to let me in, while the lists on the dashboard don't know it yet. */
export const useAsked = sessionStore((): ReadonlySet<string> => new Set());

export const forgetRequests = () => useAsked.setState(new Set(), true);

/** What such a list tells of those that I had asked by then is newer: a moderator may have refused me. */
export async function knowingRequests<List>(
  asking: Promise<ApiResult<List>>,
  entriesOf: (list: List) => readonly DirectoryEntry[],
): Promise<ApiResult<List>> {
  const before = useAsked.getState();
  const answer = await asking;
  const told = new Set(answer.ok ? entriesOf(answer.data).map(({ id }) => id) : []);
  const isNewer = (id: string) => told.has(id) && before.has(id);
  useAsked.setState((ids) => new Set([...ids].filter((id) => !isNewer(id))), true);
  return answer;
}

interface Ways {
  /** For whoever lets people in. */
  note?: string;
  /** Hears why it was refused. */
  tell?: Tell;
  /** As for `enterBy`. */
  open?: (constellationId: string) => void;
}

/** Into one that is public, or that I am invited to. If it takes requests by now, I have made one. */
export function joinConstellation(
  { id, name }: Pick<ConstellationMark, "id" | "name">,
  { note, tell = showToast, open }: Ways = {},
): Promise<boolean> {
  function enteredBy({ requested }: { requested: boolean }): string | null {
    if (!requested) return id;
    useAsked.setState(new Set(useAsked.getState()).add(id), true);
    showToast(`Request sent. A moderator of ${name} will let you in.`);
    return null;
  }
  return enterBy(answerOf(api.join(id, note), tell), enteredBy, open);
}

/** Whom I know in it, as "Milo, Suki are in it". Empty for nobody. */
export const friendsInIt = (friends: readonly Named[]): string =>
  friends.length > 0
    ? `${friends.map(firstName).join(", ")} ${friends.length === 1 ? "is" : "are"} in it`
    : "";
