import { type ApiResult, REFUSED } from "./records/ApiResult";

/** Carries an operation's types from its declaration to both sides; nothing is there at run time. */
declare const types: unique symbol;

/** An operation that a page calls. */
interface Called<Args extends unknown[]> {
  /** Gives what is sent in place of the page's arguments. */
  arrange?(...args: unknown[]): unknown[];
  [types]?: Args;
}

export interface Ask<Args extends unknown[] = unknown[], Answer = unknown> extends Called<Args> {
  kind: "ask";
  /** The answer to a foreign page, and to arguments that fail their checks. */
  refused: Answer;
}

export interface Tell<Args extends unknown[] = unknown[]> extends Called<Args> {
  kind: "tell";
}

export interface Hear<Value = unknown> {
  kind: "hear";
  /** Values that fail this never reach a listener. */
  passes?: (value: unknown) => value is Value;
}

/** What the bridge script knows of the process that it runs in. */
export interface Launch {
  platform: string;
  argv: readonly string[];
}

export interface LaunchValue<Value = unknown> {
  kind: "value";
  read: (launch: Launch) => Value;
}

export type Member = Ask | Tell | Hear | LaunchValue;

export interface Group {
  [name: string]: Member | Group;
}

/** The page waits for an answer in a form of the operation's own. */
export const askFor = <Args extends unknown[], Answer>(refused: Answer): Ask<Args, Answer> => ({
  kind: "ask",
  refused,
});

/** The page waits for an answer of the server's. */
export const ask = <Args extends unknown[], Data>() => askFor<Args, ApiResult<Data>>(REFUSED);

/** The page goes on; nothing comes back. */
export const tell = <Args extends unknown[]>(): Tell<Args> => ({ kind: "tell" });

/**
 * The same operation, with its arguments rearranged in the page before they cross:
 * `rearranged(ask<[chat: Conversation], null>(), (chat) => [chat.id])`. The host checks what arrives.
 */
export const rearranged = <Of extends Ask | Tell>(
  operation: Of,
  arrange: (...args: NonNullable<Of[typeof types]>) => unknown[],
): Of => ({ ...operation, arrange });

/** The host sends; the page listens. */
export const hear = <Value>(passes?: Hear<Value>["passes"]): Hear<Value> => ({
  kind: "hear",
  passes,
});

/** Read once, when the page starts. */
export const launchValue = <Value>(read: (launch: Launch) => Value): LaunchValue<Value> => ({
  kind: "value",
  read,
});

export const isMember = (entry: Member | Group): entry is Member => typeof entry.kind === "string";

/** A group as a page calls it. */
export type PageSide<Of> = {
  readonly [Name in keyof Of]: Of[Name] extends Ask<infer Args, infer Answer>
    ? (...args: Args) => Promise<Answer>
    : Of[Name] extends Tell<infer Args>
      ? (...args: Args) => void
      : Of[Name] extends Hear<infer Value>
        ? (listener: (value: Value) => void) => () => void
        : Of[Name] extends LaunchValue<infer Value>
          ? Value
          : PageSide<Of[Name]>;
};
