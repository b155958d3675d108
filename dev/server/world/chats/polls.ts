import type { Message } from "../../../../bridge/records/Message";
import type { Poll } from "../../../../bridge/records/MessageCards";
import type { Person } from "../people";
import { conflict, invalid, orNotFound } from "../refusal";
import type { World } from "../world";
import { checkOwn, updated } from "./changes";
import { type Chat, chatToActIn } from "./chat";
import { post } from "./sending";

export function startPoll(
  world: World,
  me: Person,
  chat: Chat,
  asked: string,
  choices: string[],
  multi = false,
): Message {
  const question = asked.trim();
  const texts = [...new Set(choices.map((choice) => choice.trim()))].filter(Boolean);
  if (!question || texts.length < 2) throw invalid("A poll needs a question and two choices.");
  const options = texts.map((text) => ({ text, votes: [] }));
  const poll = { question, options, multi, closedAt: null };
  return post(world, me, chat, { body: `📊 Poll: ${question}`, poll });
}

function openPoll(world: World, me: Person, message: Message): Poll {
  chatToActIn(world, me, message);
  const poll = orNotFound(message.poll);
  if (poll.closedAt) throw conflict("This poll is closed.");
  return poll;
}

/** The picks take the place of the person's earlier ones; none takes the vote back. */
export function vote(world: World, me: Person, message: Message, picks: number[]): Message {
  const { options, multi } = openPoll(world, me, message);
  if (!picks.every((pick) => options[pick])) throw invalid("That isn't one of the choices.");
  if (!multi && new Set(picks).size > 1) throw invalid("Pick one.");
  for (const [index, option] of options.entries()) {
    option.votes = option.votes.filter((id) => id !== me.id);
    if (picks.includes(index)) option.votes.push(me.id);
  }
  return updated(world, message);
}

export function closePoll(world: World, me: Person, message: Message): Message {
  checkOwn(me, message);
  openPoll(world, me, message).closedAt = world.clock.stamp();
  return updated(world, message);
}
