import type { IncomingHttpHeaders } from "node:http";
import { unescape as decode } from "node:querystring";
import type { Session } from "../world/sessions";
import type { World } from "../world/world";
import type { Fields } from "./fields";
import type { Reply } from "./reply";

export type Method = "GET" | "POST" | "PUT" | "PATCH" | "DELETE";

export interface Incoming {
  method: string;
  /** As it was sent, with its query. */
  path: string;
  headers: IncomingHttpHeaders;
  /** The value of a JSON body, the bytes of any other; undefined without one. */
  body: unknown;
}

export type ParamNames<Path> = Path extends `${string}/:${infer Rest}`
  ? Rest extends `${infer Name}/${infer Tail}`
    ? Name | ParamNames<`/${Tail}`>
    : Rest
  : never;

interface Declaration<Path extends string, Token extends boolean, Body> {
  method: Method;
  /** A part such as ":id" takes any text, and hands it over in `params`. */
  path: Path;
  /** Whether it needs a session token: 401 without one that the server knows. */
  token: Token;
  /** Whether it needs the app's version: 426 without one that is new enough. */
  version: boolean;
  /** Answers during a maintenance pause too. */
  whilePaused?: boolean;
  /** 400 unless the body is JSON with these fields. `answer` gets no others. */
  body?: Fields<Body>;
  answer(call: {
    world: World;
    session: Token extends true ? Session : Session | undefined;
    params: Record<ParamNames<Path>, string>;
    query: URLSearchParams;
    headers: IncomingHttpHeaders;
    body: Body;
  }): Reply | Promise<Reply>;
}

export type Route = Declaration<string, boolean, unknown>;

/** Types what `answer` is handed by what the route declares. The router holds up its end. */
export const route = <Path extends string, Token extends boolean, Body = unknown>(
  declaration: Declaration<Path, Token, Body>,
) => declaration as Route;

export const withoutQuery = (path: string) => path.replace(/\?.*/, "");

/** The named parts of a path that fits the pattern; null for one that does not. */
export function matchPath(pattern: string, path: string): Record<string, string> | null {
  const wanted = pattern.split("/");
  const given = withoutQuery(path).split("/");
  if (wanted.length !== given.length) return null;
  const params: Record<string, string> = {};
  for (const [index, part] of wanted.entries()) {
    const value = given[index];
    if (part.startsWith(":") && value) params[part.slice(1)] = decode(value);
    else if (part !== value) return null;
  }
  return params;
}
