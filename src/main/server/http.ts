import { app } from "electron";
import { isRecord } from "../../../bridge/checks";
import { MIB } from "../../../bridge/uploads";
import { readBody } from "./replyBody";

export const APP_VERSION = app.getVersion();

/** Tells the server which app this is, and which of its later features the app understands. */
export const VERSION_HEADER = {
  "X-Nimbro-Version": APP_VERSION,
  "X-Nimbro-Features": "threads, round2, campfire, campfire2",
};

const REPLY_BYTES_MAX = 16 * MIB;

export const bearer = (token: string) => ({ Authorization: `Bearer ${token}` });

export type Method = "GET" | "POST" | "PUT" | "PATCH" | "DELETE";

export interface Upload {
  bytes: Uint8Array<ArrayBuffer>;
  /** The content type, such as "image/png". */
  type: string;
}

interface Call {
  method?: Method;
  headers?: Record<string, string>;
  json?: unknown;
  /** Sent in place of `json`. */
  upload?: Upload;
  /** For the whole exchange, down to the last byte of the reply. */
  timeoutMs: number;
}

export interface Reply {
  status: number;
  /** The status is 2xx. */
  ok: boolean;
  /** The reply as JSON; undefined when it is none, or too large to be one of ours. */
  value: unknown;
  /** The same when it is an object, else an empty one. */
  body: Record<string, unknown>;
  /** The body's "message", when that is a text. */
  message: string | undefined;
}

/** One attempt, which never throws: null when no whole reply came in time. */
export async function send(url: string, call: Call): Promise<Reply | null> {
  const deadline = new AbortController();
  const timer = setTimeout(() => deadline.abort(), call.timeoutMs);
  try {
    const content = call.upload ? uploadContent(call.upload) : jsonContent(call.json);
    const response = await fetch(url, {
      ...content,
      method: call.method,
      headers: { ...call.headers, ...content?.headers },
      // Followed, a redirect could take a password anywhere.
      redirect: "manual",
      signal: deadline.signal,
    });
    const bytes = await readBody(response, REPLY_BYTES_MAX);
    if (bytes === "broken") return null;
    const value = bytes === "too large" ? undefined : parseJson(bytes);
    const body = isRecord(value) ? value : {};
    return { status: response.status, ok: response.ok, value, body, message: textOf(body.message) };
  } catch {
    return null;
  } finally {
    clearTimeout(timer);
  }
}

/** The first `fetch` of a process loads its code. This one does it while nobody waits, and goes nowhere. */
export const warmUpFetch = (): void => void fetch("data:,").catch(() => {});

/** A GET that says nothing of who is asking. Every failure gives an empty object. */
export async function askOpenly(url: string, timeoutMs: number): Promise<Reply["body"]> {
  const reply = await send(url, { timeoutMs });
  return reply?.ok ? reply.body : {};
}

function jsonContent(json: unknown) {
  if (json === undefined) return null;
  return { body: JSON.stringify(json), headers: { "Content-Type": "application/json" } };
}

/** Handed plain bytes, `fetch` copies them twice on the host's one thread. A stream it leaves alone. */
function uploadContent({ bytes, type }: Upload) {
  return {
    body: new ReadableStream({
      start(stream) {
        stream.enqueue(bytes);
        stream.close();
      },
    }),
    headers: { "Content-Type": type, "Content-Length": String(bytes.length) },
    duplex: "half",
    // Otherwise `fetch` may meet a 401 by trying again, and fail because a stream is read only once.
    credentials: "omit",
  } as const;
}

const utf8 = new TextDecoder();

function parseJson(bytes: Uint8Array): unknown {
  try {
    return JSON.parse(utf8.decode(bytes));
  } catch {
    return undefined;
  }
}

export const textOf = (value: unknown): string | undefined =>
  typeof value === "string" ? value : undefined;
