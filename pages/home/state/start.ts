// Everything that runs for as long as the main screen shows.
import { useEffectEvent, useLayoutEffect } from "react";
import {
  session as currentSession,
  type Session,
  startSession,
} from "../../foundation/answers/session";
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
export function useMainScreen({ user, ...session }: Session): void {
  const onSessionExpired = useEffectEvent(session.onSessionExpired);
  const onUserChange = useEffectEvent(session.onUserChange);
  const onLogout = useEffectEvent(session.onLogout);
  const onAccountDeleted = useEffectEvent(session.onAccountDeleted);
  const start = useEffectEvent(() =>
    startMainScreen({ user, onSessionExpired, onUserChange, onLogout, onAccountDeleted }),
  );
  useLayoutEffect(() => start(), []);
  useLayoutEffect(() => {
    const current = currentSession();
    if (current) current.user = user;
  }, [user]);
}
