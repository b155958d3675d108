// The ways from the dashboard into constellations that I am not in yet.
import type {
  DirectoryEntry,
  WaitingInvite,
} from "../../../../bridge/records/constellations/Joining";
import { sessionStore } from "../../../foundation/answers/session";
import { showToast } from "../../../foundation/toast";
import { api } from "../../basics/client";
import { cards, loadCards } from "../../basics/lists/lists";
import { askToJoin, joinConstellation } from "../../basics/ways/joining";

/** The entries and invites whose answer is still out. */
const useUnderWay = sessionStore((): ReadonlySet<string> => new Set());

export const useIsUnderWay = (id: string) => useUnderWay((ids) => ids.has(id));

/** Each once at a time, and several side by side. */
async function underWay(id: string, work: () => Promise<unknown>): Promise<void> {
  const { getState, setState } = useUnderWay;
  if (getState().has(id)) return;
  setState(new Set(getState()).add(id), true);
  try {
    await work();
  } finally {
    setState(new Set([...getState()].filter((other) => other !== id)), true);
  }
}

/** Whatever has come of it, my lists then show what the server has. */
async function enter(constellation: Pick<DirectoryEntry, "id" | "name">): Promise<void> {
  await joinConstellation(constellation);
  await loadCards();
}

export const join = (entry: DirectoryEntry) =>
  entry.visibility === "approval" ? askToJoin(entry) : underWay(entry.id, () => enter(entry));

export const accept = ({ id, constellation }: WaitingInvite) =>
  underWay(id, () => enter(constellation));

export const decline = ({ id }: WaitingInvite) =>
  underWay(id, async () => {
    await cards.write(api.dismissInvite(id), showToast);
    await loadCards();
  });
