// How a direct chat or a group begins.
import { useShallow } from "zustand/react/shallow";
import type { Conversation } from "../../../../bridge/records/Conversation";
import { FaceButton } from "../../../foundation/avatars/FaceButton";
import { GroupAvatar } from "../../../foundation/avatars/GroupAvatar";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { EmptyScene } from "../../../foundation/scenes/EmptyScene";
import { useTimeZone } from "../../../foundation/time/minuteClock";
import { firstName } from "../../../people/basics/names";
import { enqueue } from "../../basics/outbox";
import { monthAndDay } from "../../basics/times";
import { chatTitle } from "../../basics/titles";
import { useChat, useChatState } from "../chat";
import { kindWord, othersStillSee } from "../words";
import { Start } from "./Start";

const FACE_SIZE = 72;
const GROUP_BEGINS = "This is the beginning of the group. Say hello to everyone!";

const clearedOn = (conversation: Conversation, clearedAt: string) =>
  `You cleared this ${kindWord(conversation)} on ${monthAndDay(clearedAt)}.`;

export function EmptyChat() {
  useTimeZone();
  const { outboxKey, followBottom, focusComposer } = useChat();
  const conversation = useChatState((state) => state.conversation);
  const clearedAt = useChatState((state) => state.clearedAt);
  const { partner, canMessage } = conversation;

  if (clearedAt) {
    const text = `${clearedOn(conversation, clearedAt)} ${othersStillSee(conversation)}`;
    return <EmptyScene kind="hello" title="A fresh start" text={text} />;
  }

  function wave() {
    followBottom();
    enqueue(outboxKey, { body: "👋", replyTo: null, attachments: [], lantern: false });
    focusComposer();
  }

  return (
    <EmptyScene
      kind={partner ? "hello" : "group"}
      title={
        partner ? `Say hi to ${firstName(partner)} 👋` : `${chatTitle(conversation)} is all set`
      }
      text={
        partner ? `This is the start of your messages with @${partner.username}.` : GROUP_BEGINS
      }
      actions={
        canMessage && (
          <Button aria-label="Wave 👋" onClick={wave}>
            <EmojiText text="Wave 👋" />
          </Button>
        )
      }
    />
  );
}

export function ChatStart() {
  useTimeZone();
  // Field by field: the summary as a whole changes with every message.
  const { me, onViewProfile, id, photoVersion, partner, members, title, cleared } = useChatState(
    useShallow(({ me, onViewProfile, conversation, clearedAt }) => ({
      me,
      onViewProfile,
      id: conversation.id,
      photoVersion: conversation.photoVersion,
      partner: conversation.partner,
      members: conversation.members,
      title: chatTitle(conversation),
      cleared: clearedAt && clearedOn(conversation, clearedAt),
    })),
  );
  const face = partner ? (
    <FaceButton person={partner} onOpen={onViewProfile} size={FACE_SIZE} />
  ) : (
    <GroupAvatar members={members} me={me} group={{ id, photoVersion }} size={FACE_SIZE} />
  );
  return (
    <Start face={face} title={title}>
      {cleared ? (
        `${cleared} Messages from before are hidden for you.`
      ) : partner ? (
        <>
          This is the beginning of your messages with <strong>@{partner.username}</strong>. Say
          hello!
        </>
      ) : (
        GROUP_BEGINS
      )}
    </Start>
  );
}
