import { useCallback, useEffect, useState } from "react";
import { peekDeepLink, pushDeepLink, takeDeepLink, useDeepLinks } from "../people/basics/deepLinks";
import type { Screen } from "./screen";

/**
 * Holds the code of a friend link that arrives before sign-in, and hands it on to the main screen.
 * That has to be there first: the store keeps one link, and an invite may be waiting in it.
 */
export function useFriendCode(screen: Screen["name"], mainScreenShows: boolean): void {
  const [code, setCode] = useState<string | null>(null);
  const beforeSignIn = screen === "auth" || screen === "takeoff";

  const onLink = useCallback(() => {
    const link = peekDeepLink();
    if (!beforeSignIn || link?.kind !== "friend") return;
    takeDeepLink();
    setCode(link.code);
  }, [beforeSignIn]);
  useDeepLinks(onLink);

  useEffect(() => {
    if (!mainScreenShows || !code) return;
    pushDeepLink({ kind: "friend", code });
    setCode(null);
  }, [mainScreenShows, code]);
}
