import { useEffect, useState } from "react";
import { whileWanted } from "./answers/lateAnswers";

/** What has come, by its loader: the next screen that wants it has it at once. */
const arrived = new WeakMap<() => Promise<unknown>, unknown>();

/** For what may be wanted soon. If it fails, it is asked for again then. */
export async function loadAhead(load: () => Promise<unknown>): Promise<void> {
  if (arrived.has(load)) return;
  const [outcome] = await Promise.allSettled([load()]);
  if (outcome.status === "fulfilled") arrived.set(load, outcome.value);
}

/**
 * A screen's code, loaded when it is first wanted. React's `lazy` would hold the screen back for
 * 300 ms, however fast the code came. All who want that code share one `load`.
 */
export function useLoaded<Module>(load: () => Promise<Module>, wanted: boolean): Partial<Module> {
  const [outcome, setOutcome] = useState<{ failure?: unknown }>({});
  const module = arrived.get(load) as Module | undefined;
  const isMissing = wanted && !module;

  useEffect(() => {
    if (!isMissing) return;
    const loading = load().then(
      (loaded) => {
        arrived.set(load, loaded);
        return {};
      },
      (failure: unknown) => ({ failure }),
    );
    return whileWanted(loading, setOutcome);
  }, [load, isMissing]);

  if ("failure" in outcome) throw outcome.failure;
  return module ?? {};
}
