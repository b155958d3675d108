/*
 * Runs the chat list on stores filled with samples, with actions that change those stores in place
 * of asking a server. An action writes to the store, the section renders again because it reads
 * from there, and both lists show the result. Typing events are sent on a timer for as long as the
 * section is mounted. Marks that can stand beside a name follow at the end.
 */
import { type ReactNode, useEffect, useLayoutEffect, useMemo, useState } from "react";
import type { Conversation } from "../../../bridge/records/Conversation";
import { useConversations } from "../../chat/basics/conversations";
import { TYPING_SEND_EVERY_MS } from "../../chat/basics/limits";
import { muteUntil } from "../../chat/basics/mute";
import { findChats } from "../../chat/basics/search";
import { ChatList } from "../../chat/list/ChatList";
import type { ChatListActions } from "../../chat/list/ChatListProps";
import { Button } from "../../foundation/controls/Button";
import { BirthdayMark } from "../../people/basics/BirthdayMark";
import { GlowMark } from "../../people/basics/GlowMark";
import { LiveMark } from "../../people/basics/LiveMark";
import { sendSample } from "../events";
import { Captioned, Specimen } from "../Specimen";
import { fillStores, ME, TYPISTS } from "../sampleChats";

const LEVELS = [1, 2, 3, 4, 5];
/**
 * `ahead` is in milliseconds.
 */
const isoNow = (ahead = 0) => new Date(Date.now() + ahead).toISOString();

function change(id: string, fields: Partial<Conversation>): void {
  // A copy, because the store's subscribers compare by reference: a change inside the old map
  // would go unnoticed. The chat is copied too, while the others stay the same objects. An unknown
  // id changes nothing.
  const byId = new Map(useConversations.getState().byId);
  const chat = byId.get(id);
  if (chat) useConversations.setState({ byId: byId.set(id, { ...chat, ...fields }) });
}

function bumpLastChat(): void {
  const { ids, byId } = useConversations.getState();
  // With no chats, `at(-1)` is undefined, the lookup finds nothing, and the function ends there.
  const chat = byId.get(ids.at(-1) ?? "");
  if (!chat) return;
  change(chat.id, { unreadCount: chat.unreadCount + 1 });
  // Moves the last id to the front: a, b, c becomes c, a, b. The `ids` read above still hold, as
  // `change` touches only `byId`.
  useConversations.setState({ ids: [chat.id, ...ids.slice(0, -1)] });
}

const actionsFor = (open: (id: string | null) => void): ChatListActions => ({
  onOpen: open,
  // A result without a conversation closes the open chat.
  onOpenResult: ({ conversation }) => open(conversation?.id ?? null),
  onNewMessage: () => open(null),
  onTogglePin: ({ id, pinnedAt }) => change(id, { pinnedAt: pinnedAt ? null : isoNow() }),
  // An empty duration such as null goes into `mutedUntil` as it is, and so ends the mute.
  onMute: ({ id }, duration) => change(id, { mutedUntil: duration && muteUntil(duration) }),
  // The chat is only marked as closed; it stays in both `ids` and `byId`.
  onCloseChat: ({ id }) => change(id, { closedAt: isoNow() }),
  onLeaveGroup: ({ id }) => change(id, { closedAt: isoNow(), pinnedAt: null }),
  onReorderPins(ids) {
    // The loop can finish within one millisecond, so each place adds one of its own: three pins
    // get now, now + 1 and now + 2, and their times keep the order.
    for (const [place, id] of ids.entries()) change(id, { pinnedAt: isoNow(place) });
  },
});

function Sidebar({ children }: { children: ReactNode }) {
  const frame = { border: "1px solid var(--line)", borderRadius: "var(--radius)" };
  return (
    <div style={{ ...frame, width: 300, paddingTop: 8, background: "var(--bar)" }}>{children}</div>
  );
}

export function Section() {
  const [openChatId, setOpenChatId] = useState<string | null>("theo");
  const actions = useMemo(() => actionsFor(setOpenChatId), []);
  // Takes the whole store, so any change to it renders this again and the search below runs on the
  // current chats.
  const { byId } = useConversations();

  // Fills the stores before the first paint. There is no cleanup, so the samples stay in the
  // stores after the section is left, and coming back resets them.
  useLayoutEffect(() => fillStores(), []);
  useEffect(() => {
    const type = () => {
      for (const typist of TYPISTS) sendSample({ type: "typing", ...typist });
    };
    // `setInterval` waits a full period before its first call, so the first events are sent by
    // hand.
    type();
    const timer = setInterval(type, TYPING_SEND_EVERY_MS);
    return () => clearInterval(timer);
  }, []);

  // Both lists share the open chat and the actions, so opening a chat in one marks it in the
  // other.
  const list = (query: string) => (
    <Sidebar>
      <ChatList
        me={ME}
        openChatId={openChatId}
        actions={actions}
        query={query}
        results={findChats(query, byId.values(), [])}
        highlighted={0}
      />
    </Sidebar>
  );

  return (
    <>
      <Specimen title="Sections, and a search">
        <div style={{ display: "flex", alignItems: "start", gap: 24 }}>
          {list("")}
          <div style={{ display: "grid", gap: 16 }}>
            {list("ee")}
            <Button look="quiet" small onClick={bumpLastChat}>
              A message in the last chat
            </Button>
            <Button look="quiet" small onClick={() => fillStores(500)}>
              500 more chats
            </Button>
          </div>
        </div>
      </Specimen>
      <Specimen title="Marks beside a name">
        {LEVELS.map((level) => (
          <Captioned key={level} caption={`Level ${level}`}>
            <GlowMark glow={{ level, litToday: level > 3, days: level ** 2 }} name="Theo" />
          </Captioned>
        ))}
        <Captioned caption="Birthday">
          <BirthdayMark name="Theo" />
        </Captioned>
        <Captioned caption="Streaming">
          <LiveMark title="One more run" />
        </Captioned>
      </Specimen>
    </>
  );
}
