// Reads the XML of a toast as Windows does, and throws where Windows would show nothing.

interface Element {
  name: string;
  attributes: Record<string, string>;
  children: Element[];
  text: string;
}

const FORBIDDEN = /[^\t\n\r\u0020-\uD7FF\uE000-\uFFFD\u{10000}-\u{10FFFF}]/u;
const ATTRIBUTE = /([\w-]+)="([^"<]*)"/g;
const PIECE = /<(\/?)([\w-]+)((?:\s+[\w-]+="[^"<]*")*)(\/?)>|([^<>]+)/gy;
const ENTITIES = new Map(Object.entries({ amp: "&", lt: "<", gt: ">", quot: '"', apos: "'" }));
const ACTIONS_MAX = 5;

const refuse = (why: string): never => {
  throw new Error(`Windows refuses the toast: ${why}`);
};

const plain = (text: string) =>
  text.replace(/&(\w*;?)/g, (_, name) => ENTITIES.get(name.slice(0, -1)) ?? refuse(`&${name}`));

const newElement = (name: string, attributes = ""): Element => ({
  name,
  attributes: Object.fromEntries(
    [...attributes.matchAll(ATTRIBUTE)].map(([, key, value = ""]) => [key, plain(value)]),
  ),
  children: [],
  text: "",
});

function readXml(xml: string): Element {
  if (FORBIDDEN.test(xml)) refuse("a character that XML does not have");
  const whole = newElement("");
  const open = [whole];
  let end = 0;
  for (const [piece, closes, name = "", attributes, isEmpty, text] of xml.matchAll(PIECE)) {
    end += piece.length;
    const parent = open.at(-1) ?? whole;
    if (text) parent.text += plain(text);
    else if (closes) {
      if (open.pop()?.name !== name) refuse(`</${name}> closes nothing`);
    } else {
      const element = newElement(name, attributes);
      parent.children.push(element);
      if (!isEmpty) open.push(element);
    }
  }
  if (end < xml.length || open.length !== 1)
    refuse(`it is broken at "${xml.slice(end, end + 40)}"`);
  return whole;
}

const within = (element: Element | undefined, name: string): Element[] =>
  element?.children.filter((each) => each.name === name) ?? [];

/** What a person sees of it, and what each press hands to the app. */
export function readToast(xml: string) {
  const [toast] = within(readXml(xml), "toast");
  const [binding] = within(within(toast, "visual")[0], "binding");
  if (!toast || binding?.attributes.template !== "ToastGeneric") return refuse("nothing to show");

  const [box] = within(toast, "actions");
  const actions = within(box, "action").map(({ attributes }) => attributes);
  if (actions.length > ACTIONS_MAX) refuse(`${actions.length} actions`);
  const [input] = within(box, "input");
  const send = input && actions.find((each) => each["hint-inputId"] === input.attributes.id);
  const buttons = actions.filter((action) => action !== send);
  const texts = within(binding, "text");
  const [title, body] = texts.filter(({ attributes }) => !attributes.placement);

  return {
    look: {
      title: title?.text,
      body: body?.text ?? "",
      silent: within(toast, "audio")[0]?.attributes.silent === "true",
      hasReply: send !== undefined,
      replyPlaceholder: input?.attributes.placeHolderContent,
      attribution: texts.find(({ attributes }) => attributes.placement === "attribution")?.text,
      heading: within(toast, "header")[0]?.attributes.title,
      scenario: toast.attributes.scenario,
      duration: toast.attributes.duration,
      pictures: within(binding, "image").map(({ attributes }) => attributes),
      buttons: buttons.map((button) =>
        [button.content, button["hint-buttonStyle"]].join(" ").trim(),
      ),
    },
    presses: {
      click: toast.attributes.launch,
      reply: send?.arguments,
      buttons: buttons.map((button) => ({ label: button.content, arguments: button.arguments })),
    },
  };
}
