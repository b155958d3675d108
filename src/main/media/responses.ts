// The three forms of an answer to a page: a failure, bytes held whole, and a stream.
import { announcesMore, contentType, discard } from "../server/replyBody";
import type { Media } from "./cache";

const BAD_GATEWAY = 502;
/** A server can send a higher one, but a `Response` cannot carry it. */
const HIGHEST_STATUS = 599;
const NO_SNIFFING = { "X-Content-Type-Options": "nosniff" };

export const failure = (status: number) => new Response(null, { status });

/** For a reply that is not served: the server's own failure, or 502 where it claimed success. */
export function refusal(reply?: Response | null): Response {
  if (reply) discard(reply);
  const passesOn = reply && !reply.ok && reply.status <= HIGHEST_STATUS;
  return failure(passesOn ? reply.status : BAD_GATEWAY);
}

export const whole = ({ bytes, type }: Media) =>
  new Response(bytes, {
    headers: { "Content-Type": type, ...NO_SNIFFING, "Access-Control-Allow-Origin": "*" },
  });

/** Passes a reply on as it arrives, when it is of one of the types and within the limit. */
export function streamed(reply: Response | null, types: string[], maxBytes: number): Response {
  if (!reply?.ok || !reply.body) return refusal(reply);
  if (!types.includes(contentType(reply)) || announcesMore(reply, maxBytes)) return refusal(reply);

  const headers = new Headers({ ...NO_SNIFFING, "Accept-Ranges": "bytes" });
  for (const name of ["content-type", "content-length", "content-range"]) {
    const value = reply.headers.get(name);
    if (value !== null) headers.set(name, value);
  }
  // `fetch` unpacks what came compressed, and a player would stop at the length of the packed bytes.
  if (reply.headers.has("content-encoding")) headers.delete("content-length");
  return new Response(reply.body, { status: reply.status, headers });
}
