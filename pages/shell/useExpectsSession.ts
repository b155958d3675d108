import { useEffect, useState } from "react";
import { readStored, writeStored } from "../foundation/storage";
import type { Screen } from "./screen";

const STORAGE_KEY = "nimbro.wasSignedIn";

/** Whether the page last showed the main screen. Only a guess at which code will be wanted. */
export function useExpectsSession(screen: Screen["name"]): boolean {
  const [expected] = useState(() => readStored(STORAGE_KEY) === true);
  useEffect(() => {
    if (screen !== "starting") writeStored(STORAGE_KEY, screen === "app");
  }, [screen]);
  return expected;
}
