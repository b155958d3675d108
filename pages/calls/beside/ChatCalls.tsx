// What calls add to an open chat.
import type { Conversation } from "../../../bridge/records/Conversation";
import type { User } from "../../../bridge/records/User";
import { useConversation } from "../../chat/basics/conversations";
import { IconButton } from "../../foundation/controls/IconButton";
import { PhoneIcon, VideoIcon } from "../../foundation/icons/calls";
import { useLoaded } from "../../foundation/useLoaded";
import { start } from "../basics/actions";
import { useCalls } from "../basics/store";
import { JoinCallBar } from "./JoinCallBar";
import { RingSome } from "./RingSome";

const loadPanel = () => import("../panel/CallPanel");

/** In the chat's header. */
export function CallButtons({ chatId }: { chatId: string }) {
  const chat = useConversation(chatId);
  return chat && <Buttons chat={chat} />;
}

function Buttons({ chat }: { chat: Conversation }) {
  const { id, kind, canMessage, memberCount } = chat;
  const isFree = useCalls(({ current }) => current === null);
  const isElsewhere = useCalls(({ current }) => current !== null && current.conversationId !== id);
  const isOn = useCalls(({ active }) => kind === "group" && active.has(id));
  const disabled = !canMessage || memberCount < 2 || !isFree;

  function titleOf(word: "Voice" | "Video"): string {
    if (isElsewhere) return "You're already in a call";
    return isOn ? `Join the ${word.toLowerCase()} call` : `${word} call`;
  }

  return (
    <>
      <IconButton
        label={isOn ? "Join call" : "Start voice call"}
        title={titleOf("Voice")}
        disabled={disabled}
        onClick={() => start(chat, false)}
      >
        <PhoneIcon />
      </IconButton>
      <IconButton
        label={isOn ? "Join call with video" : "Start video call"}
        title={titleOf("Video")}
        disabled={disabled}
        onClick={() => start(chat, true)}
      >
        <VideoIcon />
      </IconButton>
      {kind === "group" && !isOn && memberCount > 2 && (
        <RingSome group={chat} disabled={disabled} />
      )}
    </>
  );
}

/** Under the header: the call that I am in, or the one of the group that I could join. */
export function ChatCall({ chatId, me }: { chatId: string; me: User }) {
  const chat = useConversation(chatId);
  const isMine = useCalls(({ current }) => current?.conversationId === chatId);
  const isOn = useCalls(({ active }) => active.has(chatId));
  // Bar and panel then change places in one step.
  const { CallPanel } = useLoaded(loadPanel, isMine || isOn);
  if (isMine) return CallPanel ? <CallPanel me={me} /> : null;
  return chat ? <JoinCallBar group={chat} me={me} /> : null;
}
