import { useEffect, useState } from "react";
import { whileWanted } from "./lateAnswers";

/**
 * A screen's code, loaded when it is first wanted. React's `lazy` would hold the screen back for
 * 300 ms, however fast the code came.
 */
export function useLoaded<Module>(load: () => Promise<Module>, wanted: boolean): Partial<Module> {
  const [loaded, setLoaded] = useState<{ module: Partial<Module> } | { failure: unknown }>({
    module: {},
  });

  useEffect(() => {
    if (!wanted) return;
    const loading = load().then(
      (module) => ({ module }),
      (failure: unknown) => ({ failure }),
    );
    return whileWanted(loading, setLoaded);
  }, [load, wanted]);

  if ("failure" in loaded) throw loaded.failure;
  return loaded.module;
}
