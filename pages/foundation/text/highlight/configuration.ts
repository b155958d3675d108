// The languages that are read by the line: configuration files, and the keys of YAML.
import { KW, LIT } from "./languages";
import type { Push } from "./tokens";

const COMMENT_LINE = /^(?:[;#]|\/\/)/;
const SECTION = /^\[[^\]]*\]\s*$/;
const SETTING = /^([\w.-]+)(\s*[=:\s]\s*)(.*)$/s;
const SERVER_COMMAND = /^(?:setr|sets|exec|add_ace|add_principal|sv_\w+)$/;

const QUOTED = /^(["']).*\1$/s;
const NUMBER = /^-?\d+(?:\.\d+)?$/;
const WORD_THEN_QUOTED = /^(\s*\S+\s+)(".*"\s*)$/s;

const YAML_INDENT = /^\s*(?:-\s+)?/;
const YAML_KEY = /^[\w"'./ -]+$/;

function pushValue(value: string, push: Push, literals?: ReadonlySet<string>): void {
  const trimmed = value.trim();
  if (QUOTED.test(trimmed)) push("str", value);
  else if (NUMBER.test(trimmed)) push("num", value);
  else if (literals?.has(trimmed.toLowerCase())) push("lit", value);
  else {
    const [, word = value, quoted = ""] = WORD_THEN_QUOTED.exec(value) ?? [];
    push("plain", word);
    push("str", quoted);
  }
}

/** Takes the whole line. */
export function pushIniLine(line: string, push: Push): void {
  const rest = line.trimStart();
  push("plain", line.slice(0, line.length - rest.length));

  const [, name, separator = "", value = ""] = SETTING.exec(rest) ?? [];
  if (COMMENT_LINE.test(rest)) push("com", rest);
  else if (SECTION.test(rest)) push("tag", rest);
  else if (!name) push("plain", rest);
  else {
    push(KW.sh?.has(name) || SERVER_COMMAND.test(name) ? "kw" : "key", name);
    push("punc", separator);
    pushValue(value, push, LIT.ini);
  }
}

/** Takes the line up to its colon when it starts with a key, and else nothing. */
export function pushYamlKey(line: string, push: Push): void {
  const colon = line.indexOf(":");
  if (colon < 0 || /\S/.test(line.charAt(colon + 1))) return;

  // Cut by hand: a key may hold spaces, so one pattern would try every way to share them out.
  const head = line.slice(0, colon).trimEnd();
  const key = head.replace(YAML_INDENT, "");
  if (!YAML_KEY.test(key)) return;
  push("plain", head.slice(0, -key.length));
  push("key", key);
  push("punc", line.slice(head.length, colon + 1));
}
