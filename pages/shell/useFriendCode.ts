import { useCallback, useEffect } from "react";
import { create } from "zustand";
import { peekDeepLink, pushDeepLink, takeDeepLink, useDeepLinks } from "../people/basics/deepLinks";
import { type Screen, showForm } from "./screen";

const useHeld = create<{ code?: string }>(() => ({}));

export const heldFriendCode = () => useHeld.getState().code;

/** A newer code that has taken this one's place stays. */
export function forgetFriendCode(code: string): void {
  if (heldFriendCode() === code) useHeld.setState({ code: undefined });
}

/**
 * Holds the code of a friend link that arrives before sign-in, for the registration or else for the
 * main screen. That has to be there first: the store keeps one link, and an invite may be waiting.
 * A pause ends with a reload, so then too the store has it.
 */
export function useFriendCode(screen: Screen["name"], mainScreenShows: boolean, paused: boolean) {
  const { code } = useHeld();
  const beforeSignIn = !paused && (screen === "auth" || screen === "takeoff");

  const onLink = useCallback(() => {
    const link = peekDeepLink();
    if (!beforeSignIn || link?.kind !== "friend") return;
    takeDeepLink();
    useHeld.setState({ code: link.code });
    showForm("register");
  }, [beforeSignIn]);
  useDeepLinks(onLink);

  useEffect(() => {
    if (!code || !(mainScreenShows || paused)) return;
    pushDeepLink({ kind: "friend", code });
    forgetFriendCode(code);
  }, [mainScreenShows, paused, code]);

  return code;
}
