/*
 * Turns a notification request into the XML of a Windows toast. buildToastXml decides what the
 * toast holds, and tag writes each element: it escapes the values of attributes but takes content
 * as finished XML, so a text has to pass through xmlText before it becomes content. Elements are
 * made from the inside out and joined as strings. Nothing is kept between calls.
 */
import type {
  NotificationRequest,
  ToastButton,
} from "../../../../bridge/records/NotificationRequest";
import { BODY_MAX, cut, TITLE_MAX } from "./texts";
import {
  actionArguments,
  clickArguments,
  replyArguments,
  type ToastPayload,
} from "./toastArguments";

/** Windows refuses a toast with more, and counts the one that sends the reply. */
const ACTIONS_MAX = 5;

/**
 * Both halves of an emoji's surrogate pair lie inside the range, so it stays. U+0001 or U+FFFF
 * goes, as XML 1.0 can't hold them even when escaped.
 */
const NOT_IN_XML = /[^\t\n\r\u0020-\uFFFD]/g;
const ENTITIES = new Map([
  ["&", "&amp;"],
  ["<", "&lt;"],
  [">", "&gt;"],
  ['"', "&quot;"],
  ["'", "&apos;"],
]);

/** Others wrote these texts: none of them may add an element. */
const xmlText = (text: string, max = Infinity): string =>
  cut(text.replace(NOT_IN_XML, ""), max).replace(/[&<>"']/g, (sign) => ENTITIES.get(sign) ?? "");

/**
 * False and undefined leave an attribute out, so callers can write a condition && "value". An
 * empty string is still written.
 */
type Attributes = Record<string, string | false | undefined>;

function tag(name: string, attributes: Attributes, content?: string): string {
  // Keys go in as they stand, so they must come from the code and not from a request.
  const written = Object.entries(attributes)
    .map(([key, value]) => (typeof value === "string" ? ` ${key}="${xmlText(value)}"` : ""))
    .join("");
  return content === undefined ? `<${name}${written}/>` : `<${name}${written}>${content}</${name}>`;
}

function actions(payload: ToastPayload, reply: string | undefined, buttons: ToastButton[]): string {
  const replyBox = [
    tag("input", { id: "reply", type: "text", placeHolderContent: reply }),
    tag("action", {
      content: "Send",
      "hint-inputId": "reply",
      arguments: replyArguments(payload),
      activationType: "foreground",
    }),
  ];
  const pressed = buttons.map(({ id, label, style }, index) =>
    tag("action", {
      content: label,
      arguments: actionArguments({ ...payload, button: id }, index),
      activationType: "foreground",
      "hint-buttonStyle": style && (style === "success" ? "Success" : "Critical"),
    }),
  );
  // An empty reply counts as none. Without a single action there is no element for them either.
  const all = [...(reply ? replyBox : []), ...pressed];
  return all.length > 0 ? tag("actions", {}, all.join("")) : "";
}

// Named one by one: the page may have put more into the record.
const headerOf = ({ id, title }: { id: string; title: string }, launch: string) =>
  tag("header", { id, title, arguments: launch, activationType: "foreground" });

/** Addresses of files: a toast can show no other pictures. */
interface ToastPictures {
  face: string | null;
  picture: string | null;
}

/** For a request that has passed its checks, its rich part among them. */
export function buildToastXml(
  { key, conversationId, title, body, rich }: NotificationRequest,
  { face, picture }: ToastPictures,
  userId: string | null,
): string {
  const { kind, attribution, header, hero, reply, callScenario, buttons = [] } = rich ?? {};
  const payload = { key, conversationId, userId };
  const launch = clickArguments(payload);
  // Send takes one of the five places: with a reply, five buttons become the first four.
  const kept = buttons.slice(0, reply ? ACTIONS_MAX - 1 : ACTIONS_MAX);
  const isLong = callScenario || kind === "invite" || kind === "voice";

  // A missing part leaves a falsy entry, which is filtered out before joining. The title's element
  // is there even for an empty title.
  const shown = [
    tag("text", { "hint-maxLines": "1" }, xmlText(title, TITLE_MAX)),
    body && tag("text", {}, xmlText(body, BODY_MAX)),
    attribution && tag("text", { placement: "attribution" }, xmlText(attribution)),
    face && tag("image", { placement: "appLogoOverride", "hint-crop": "circle", src: face }),
    picture && tag("image", { placement: hero && "hero", src: picture }),
  ];
  const binding = tag("binding", { template: "ToastGeneric" }, shown.filter(Boolean).join(""));

  // A button that was cut off has no say in useButtonStyle. A call goes without its header.
  return tag(
    "toast",
    {
      launch,
      activationType: "foreground",
      scenario: callScenario && "incomingCall",
      duration: isLong && "long",
      useButtonStyle: kept.some(({ style }) => style) && "true",
    },
    [
      header && !callScenario ? headerOf(header, launch) : "",
      tag("visual", {}, binding),
      actions(payload, reply, kept),
      // The pages play sounds of their own.
      tag("audio", { silent: "true" }),
    ].join(""),
  );
}
