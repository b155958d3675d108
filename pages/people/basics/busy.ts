// Whose buttons rest, because something that I asked for is under way.
import { session, sessionStore } from "../../foundation/answers/session";

/** The ids of people and groups. */
export const useBusyIds = sessionStore((): ReadonlySet<string> => new Set());

export async function whileBusy<Answer>(id: string, work: Promise<Answer>): Promise<Answer> {
  const asker = session();
  useBusyIds.setState((busy) => new Set(busy).add(id), true);
  try {
    return await work;
  } finally {
    if (session() === asker) {
      useBusyIds.setState((busy) => new Set([...busy].filter((each) => each !== id)), true);
    }
  }
}
