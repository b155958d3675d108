// Everything that runs for as long as the main screen shows.
import { useEffectEvent, useLayoutEffect } from "react";
import { type Session, session, startSession } from "../../foundation/session";
import { startMinuteClock } from "../../foundation/time/minuteClock";
import { FEATURES } from "../features/all";
import { startKeys } from "./byKeyboard";
import { startEvents } from "./events/table";
import { startLoads } from "./loads";
import { startRecent } from "./recent";

/** Its end leaves nothing for the next user, and answers that come after it change nothing. */
export function startMainScreen(given: Session): () => void {
  const ends = [
    startSession(given),
    startEvents(),
    startLoads(),
    startMinuteClock(),
    startRecent(given.user.id),
    startKeys(),
    ...FEATURES.flatMap(({ starts = [] }) => starts.map((start) => start(given))),
  ];
  return () => {
    for (const end of ends.toReversed()) end();
  };
}

/** For the screen itself: starts before its first paint, and not again for a new name or photo. */
export function useMainScreen({ user, onSessionExpired, onUserChange }: Session): void {
  const handleExpiry = useEffectEvent(onSessionExpired);
  const handleChange = useEffectEvent(onUserChange);
  const start = useEffectEvent(() =>
    startMainScreen({ user, onSessionExpired: handleExpiry, onUserChange: handleChange }),
  );
  useLayoutEffect(() => start(), []);
  useLayoutEffect(() => {
    const current = session();
    if (current) current.user = user;
  }, [user]);
}
