// The page over a game, with a host that shows it there.
import { render } from "@testing-library/react";
import { onTestFinished, vi } from "vitest";
import type { StoreApi } from "zustand";
import type { Conversation } from "../../bridge/records/Conversation";
import type {
  OverlaySettings,
  OverlayState,
  OverlayToast,
  OverlayVoice,
} from "../../bridge/records/Overlay";
import { startOverlay, useOverlay } from "../../pages/desktop/overlay/basics/overlay";
import { OverlayApp } from "../../pages/desktop/overlay/OverlayApp";
import { useChats, useHasLoaded, useSelected } from "../../pages/desktop/overlay/state/chats";
import { useMessages } from "../../pages/desktop/overlay/state/messages";
import { useWriting } from "../../pages/desktop/overlay/state/writing";
import { aConversation, aFriend, aUser, overlayInfo } from "../records";
import { aPage } from "./chat";
import { host, settle } from "./host";
import { friendLists, ok } from "./mainScreen";

export const OVER_GAME: OverlayState = {
  visible: true,
  open: false,
  preview: false,
  game: "Hollow Lanterns",
};
export const OPEN = { ...OVER_GAME, open: true };
export const HIDDEN = { ...OVER_GAME, visible: false };

export const aToast = (changes: Partial<OverlayToast> = {}): OverlayToast => ({
  key: aConversation().id,
  kind: "message",
  conversationId: aConversation().id,
  title: "Theo",
  body: "Hello",
  icon: null,
  ...changes,
});

/** `aUser()` and `aFriend()`, who speaks. */
export const aVoicePanel = (changes: Partial<OverlayVoice> = {}): OverlayVoice => ({
  title: "Walkers",
  kind: "group",
  people: [
    { ...aUser(), speaking: false, muted: true, me: true },
    { ...aFriend(), speaking: true, muted: false, me: false },
  ],
  micOn: false,
  sharing: false,
  connected: true,
  ...changes,
});

const startOver = <State,>(store: StoreApi<State>) => store.setState(store.getInitialState(), true);

interface Given {
  settings?: Partial<OverlaySettings>;
  state?: OverlayState;
  chats?: Conversation[];
}

/** On a clock that stands still. Every chat is empty. */
export async function startOverlayPage({ settings, state = OVER_GAME, chats }: Given = {}) {
  vi.useFakeTimers();
  host.answers("overlay.info", overlayInfo(settings));
  host.answers("auth.me", aUser());
  host.answers("friends.list", ok(friendLists()));
  host.answers("conversations.list", ok(chats ?? [aConversation()]));
  host.answers("conversations.messages", aPage([]));
  host.answers("conversations.markRead", ok(null));

  const end = startOverlay();
  onTestFinished(async () => {
    await host.announces("overlay.onState", HIDDEN);
    end();
    startOver(useOverlay);
    startOver(useChats);
    startOver(useHasLoaded);
    startOver(useSelected);
    startOver(useMessages);
    startOver(useWriting);
  });
  await settle(() => render(<OverlayApp />));
  await host.announces("overlay.onState", state);
}
