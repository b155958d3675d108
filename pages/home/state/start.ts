// Everything that runs for as long as the main screen shows.
import { useEffectEvent, useLayoutEffect } from "react";
import type { StoreApi } from "zustand";
import { useConversations } from "../../chat/basics/conversations";
import { clearDesktopNotifications } from "../../desktop/basics/notify";
import { startMinuteClock } from "../../foundation/time/minuteClock";
import { forgetFriendLink } from "../../people/basics/friendLink";
import { useFriends } from "../../people/basics/friends";
import { clearFriendsLive } from "../../people/basics/friendsLive";
import { useMyAccount } from "../../people/basics/myAccount";
import { useOnlineAlertsMode } from "../../people/basics/onlineAlerts";
import { usePresence } from "../../people/basics/presence";
import { startSocialSync } from "../../people/basics/social";
import { startAccount } from "./account";
import { useChatSearch } from "./chats/search";
import { showBadge, startBadge, startReopening } from "./chats/watches";
import { useDialogs } from "./dialogs";
import { startEvents } from "./events/table";
import { useFriendsPage } from "./friendsPage";
import { announceBroadcasts } from "./intake/broadcasts";
import { takeShortcut } from "./intake/jumpList";
import { startKeys } from "./intake/keys";
import { startLinks } from "./intake/links";
import { startMacAsk } from "./intake/macAsk";
import { startLineWatch } from "./line";
import { useNotices } from "./notices";
import { usePlace } from "./place";
import { startRecent } from "./recent";
import { startReloads } from "./reloads";
import { type Session, startSession } from "./session";
import { dismissToast } from "./toast";

const empty = <State>(store: StoreApi<State>) => store.setState(store.getInitialState(), true);

function clearUp(): void {
  empty(useConversations);
  empty(useFriends);
  empty(usePresence);
  empty(useMyAccount);
  empty(useOnlineAlertsMode);
  empty(usePlace);
  empty(useFriendsPage);
  empty(useChatSearch);
  empty(useDialogs);
  empty(useNotices);
  clearFriendsLive();
  forgetFriendLink();
  dismissToast();
  clearDesktopNotifications();
  showBadge(0);
}

/** Its end leaves nothing for the next user, and answers that come after it change nothing. */
export function startMainScreen(session: Session): () => void {
  const { user } = session;
  const ends = [
    startSession(session),
    startEvents(),
    startReloads(),
    startAccount(user),
    startSocialSync(announceBroadcasts),
    startMinuteClock(),
    startBadge(),
    startReopening(),
    startRecent(user.id),
    startKeys(),
    startLinks(user.id),
    startMacAsk(),
    startLineWatch(),
  ];
  void takeShortcut();

  return () => {
    for (const end of ends.toReversed()) end();
    clearUp();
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
}
