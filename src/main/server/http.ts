import { app } from "electron";
import { isRecord } from "../../../bridge/checks";

export const APP_VERSION = app.getVersion();

/** Tells the server which app this is, and which of its later features the app understands. */
export const VERSION_HEADER = {
  "X-Nimbro-Version": APP_VERSION,
  "X-Nimbro-Features": "threads, round2, campfire, campfire2",
};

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
  /** The reply as JSON; undefined when it is none. */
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
    const content = contentOf(call);
    const response = await fetch(url, {
      method: call.method,
      headers: { ...call.headers, ...(content && { "Content-Type": content.type }) },
      body: content?.bytes,
      signal: deadline.signal,
    });
    const value = parseJson(await response.text());
    const body = isRecord(value) ? value : {};
    return { status: response.status, ok: response.ok, value, body, message: textOf(body.message) };
  } catch {
    return null;
  } finally {
    clearTimeout(timer);
  }
}

/** A GET that says nothing of who is asking. Every failure gives an empty object. */
export async function askOpenly(url: string, timeoutMs: number): Promise<Reply["body"]> {
  const reply = await send(url, { timeoutMs });
  return reply?.ok ? reply.body : {};
}

function contentOf({ json, upload }: Call) {
  if (upload || json === undefined) return upload;
  return { bytes: JSON.stringify(json), type: "application/json" };
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

export const textOf = (value: unknown): string | undefined =>
  typeof value === "string" ? value : undefined;
