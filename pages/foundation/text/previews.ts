// A message body as short plain text, for chat lists, reply quotes and notifications.
import {
  type FormattedBlock,
  mightBeFormatted,
  parseFormatted,
  withoutSpoilers,
} from "./grammar/blocks";
import { type FormattedNode, SPOILER } from "./grammar/inline";

// The bodies that the server writes for messages that are drawn as a card.
const GIF_BODY = /^GIF: https:\/\/giphy\.com\/gifs\/[A-Za-z0-9]+$/;
const POLL_START = "📊 Poll: ";
const GAME_START = "🎲 started ";
const GAME_TAIL = / — play it in the newest Nimbro$/;

function nodePlain(node: FormattedNode): string {
  switch (node.t) {
    case "text":
    case "code":
      return node.text;
    case "link":
      return node.url;
    case "spoiler":
      return SPOILER;
    default:
      return inlinePlain(node.c);
  }
}

export const inlinePlain = (nodes: FormattedNode[]): string => nodes.map(nodePlain).join("");

const firstLine = (text: string) => text.split("\n", 1).join("");

const blockPlain = (block: FormattedBlock) =>
  block.t === "codeblock" ? firstLine(block.code.trimStart()).trimEnd() : inlinePlain(block.c);

/** Without its markup. A spoiler is not given away, and of a code block one line is left. */
export function plainFormatted(body: string): string {
  if (!mightBeFormatted(body)) return body;
  return parseFormatted(body).map(blockPlain).filter(Boolean).join("\n");
}

/** May be empty, and may still hold line breaks. */
export function shortBody(body: string): string {
  if (GIF_BODY.test(body)) return "GIF";
  if (body.startsWith(POLL_START)) return firstLine(body);
  if (body.startsWith(GAME_START)) return body.replace(GAME_TAIL, "");
  return plainFormatted(body);
}

/** The server cuts none of the texts that it quotes shorter than this. */
const CUT_MIN = 60;

/** What the server quotes of a body: its spoilers stay so, also one that has lost its end to a cut. */
export function quoted(start: string, cutAt = CUT_MIN): string {
  const text = withoutSpoilers(start);
  if (start.length < cutAt) return text;
  const closed = withoutSpoilers(`${text.trimEnd()}||`);
  return closed.endsWith("||") ? text : closed;
}
