// Who wrote a message, and what it says in one line.
import type { Message } from "../../../../bridge/records/Message";
import { textOf } from "../../../chat/basics/messages";
import { firstName } from "../../../people/basics/names";
import { useChats } from "./chats";
import { useMe } from "./me";
import { usePeople } from "./messages";

export const lineOf = (message: Message) =>
  message.deleted ? "This message was deleted." : textOf(message);

export const isWritten = ({ event }: Message) => event === null;

export function useNameOf(): (userId: string) => string {
  const me = useMe(({ me }) => me?.id);
  const people = usePeople();
  const chats = useChats();
  return (userId) => {
    if (userId === me) return "You";
    const inChats = () => chats.flatMap(({ members }) => members).find(({ id }) => id === userId);
    const person = people.get(userId) ?? inChats();
    return (person && firstName(person)) || "Someone";
  };
}
