// The short forms for the routes of people who are signed in, which is nearly all of them.
import type { Person } from "../world/people";
import { invalid } from "../world/refusal";
import type { Session } from "../world/sessions";
import type { World } from "../world/world";
import type { Fields } from "./fields";
import { NO_CONTENT, ok, type Reply } from "./reply";
import type { Method, ParamNames, Route } from "./route";

type Line = `${Method} /${string}`;

export interface Call<Path = string, Body = unknown> {
  world: World;
  me: Person;
  session: Session;
  params: Record<ParamNames<Path>, string>;
  query: URLSearchParams;
  range: string | undefined;
  /** Of the body, as it was declared. */
  type: string | undefined;
  /** Where the server is reached, for addresses on it. */
  host: string | undefined;
  body: Body;
}

function declare<Path, Body>(
  line: Line,
  needs: Pick<Route, "version" | "body">,
  reply: (call: Call<Path, Body>) => Reply | Promise<Reply>,
): Route {
  const [method, path] = line.split(" ") as [Method, string];
  return {
    method,
    path,
    token: true,
    ...needs,
    answer: ({ session, headers, ...rest }) =>
      reply({
        ...rest,
        session,
        me: session?.person,
        range: headers.range,
        type: headers["content-type"],
        host: headers.host,
      } as Call<Path, Body>),
  };
}

/** A copy, so that an answer that is held back shows the world as it was. Nothing gives 204. */
function replyOf(answer: unknown): Reply | Promise<Reply> {
  if (answer instanceof Promise) return answer.then(replyOf);
  return answer === undefined ? NO_CONTENT : ok(structuredClone(answer));
}

/** What `answer` returns goes out as JSON. */
export const api = <Path extends Line>(line: Path, answer: (call: Call<Path>) => unknown) =>
  declare<Path, unknown>(line, { version: true }, (call) => replyOf(answer(call)));

/** As `api`, for a JSON body with these fields. */
export const form = <Path extends Line, Body>(
  line: Path,
  body: Fields<Body>,
  answer: (call: Call<Path, Body>) => unknown,
) => declare<Path, Body>(line, { version: true, body }, (call) => replyOf(answer(call)));

/** As `api`, for a body of raw bytes. */
export const upload = <Path extends Line>(
  line: Path,
  answer: (call: Call<Path, Buffer>) => unknown,
) =>
  api(line, ({ body, ...call }) => {
    if (!Buffer.isBuffer(body)) throw invalid("That file is empty.");
    return answer({ ...call, body });
  });

/** Bytes, which the host fetches with the token alone. */
export const download = <Path extends Line>(line: Path, reply: (call: Call<Path>) => Reply) =>
  declare(line, { version: false }, reply);

/** Paths that always give the same answer. */
export const fixed = (answers: Partial<Record<Line, unknown>>) =>
  Object.entries(answers).map(([line, answer]) => api(line as Line, () => answer));
