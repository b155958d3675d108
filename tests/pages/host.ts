// The host as the unit test of a page plays it, behind the real `nimbro`.
import { act } from "@testing-library/react";
import { channelName, type Nimbro } from "../../bridge/contract";
import { makeNimbro } from "../../bridge/pageSide";
import type { AppEvent } from "../../bridge/records/AppEvent";
import { ASKS } from "../asks";

/** The operations of a group by their paths, with their answers. */
type Operations<Group, Parent extends string> = {
  [Name in keyof Group & string]: Group[Name] extends (...args: never[]) => infer Answer
    ? { path: `${Parent}${Name}`; answer: Awaited<Answer> }
    : Group[Name] extends object
      ? Operations<Group[Name], `${Parent}${Name}.`>
      : never;
}[keyof Group & string];

/** Each as "auth.login". */
type Answers = Operations<Nimbro, "">;

type Path = Answers["path"];
type AnswerOf<Of extends Path> = Extract<Answers, { path: Of }>["answer"];

const channelOf = (path: string) => channelName(path.split("."));

const REFUSALS = new Map(ASKS.map(([path, { refused }]) => [channelOf(path), refused]));
const answers = new Map<string, (...args: unknown[]) => unknown>();
const listeners = new Set<{ channel: string; listener: (value: unknown) => void }>();
let calls: { channel: string; args: unknown[] }[] = [];

export const nimbro = makeNimbro(
  {
    async invoke(channel, ...args) {
      calls.push({ channel, args });
      const answer = answers.get(channel);
      return answer ? answer(...args) : REFUSALS.get(channel);
    },
    send: (channel, ...args) => calls.push({ channel, args }),
    listen(channel, listener) {
      const entry = { channel, listener };
      listeners.add(entry);
      return () => listeners.delete(entry);
    },
  },
  { platform: "linux", argv: [] },
);

/** Does something and lets the page take it in. */
export const settle = (step?: () => unknown) => act(async () => void step?.());

export const host = {
  /** What an operation answers from now on; until then it refuses. */
  answers<Of extends Path>(path: Of, answer: AnswerOf<Of>): void {
    answers.set(channelOf(path), () => answer);
  },

  /** The same, by what is asked. */
  replies<Of extends Path>(
    path: Of,
    make: (...args: unknown[]) => AnswerOf<Of> | Promise<AnswerOf<Of>>,
  ): void {
    answers.set(channelOf(path), make);
  },

  /** Keeps an operation's answer back until the test gives it. */
  holds<Of extends Path>(path: Of) {
    let give: (answer: unknown) => void;
    const held = new Promise((resolve) => {
      give = resolve;
    });
    answers.set(channelOf(path), () => held);
    return (answer: AnswerOf<Of>) => settle(() => give(answer));
  },

  breaks(path: Path): void {
    answers.set(channelOf(path), () => Promise.reject(new Error("A bug in the host")));
  },

  /** The arguments of each call so far. */
  calls: (path: Path) =>
    calls.filter(({ channel }) => channel === channelOf(path)).map(({ args }) => args),

  announces: (path: Path | "onEvent", ...values: unknown[]) =>
    settle(() => {
      for (const value of values) {
        for (const { channel, listener } of [...listeners]) {
          if (channel === channelOf(path)) listener(value);
        }
      }
    }),

  sends: (...events: AppEvent[]): Promise<void> => host.announces("onEvent", ...events),

  reset(): void {
    answers.clear();
    calls = [];
  },
};
