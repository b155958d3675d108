import { useEffect, useState } from "react";
import { readStored, writeStored } from "../foundation/storage";
import { WAS_SIGNED_IN } from "./mainScreen";
import type { Screen } from "./screen";

/** Whether the page last showed the main screen. Only a guess at which code will be wanted. */
export function useExpectsSession(screen: Screen["name"]): boolean {
  const [expected] = useState(() => readStored(WAS_SIGNED_IN) === true);
  useEffect(() => {
    if (screen !== "starting") writeStored(WAS_SIGNED_IN, screen === "app");
  }, [screen]);
  return expected;
}
