import { useEffect, useState } from "react";
import { whileWanted } from "../foundation/lateAnswers";

const load = () =>
  import("../home/MainScreen").then(
    ({ MainScreen }) => ({ MainScreen }),
    (failure: unknown) => ({ failure }),
  );

/**
 * The main screen's code, loaded once somebody is signed in: under the takeoff, where there is one.
 * React's `lazy` would hold the screen back for 300 ms, however fast the code came.
 */
export function useMainScreen(wanted: boolean) {
  const [loaded, setLoaded] = useState<Awaited<ReturnType<typeof load>>>();
  useEffect(() => (wanted ? whileWanted(load(), setLoaded) : undefined), [wanted]);

  if (loaded && "failure" in loaded) throw loaded.failure;
  return loaded?.MainScreen;
}
