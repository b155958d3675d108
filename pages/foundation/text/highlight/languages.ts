// Which language a code block is in, and what sets the languages apart.

/** The fence tags of each. "java" stands for all that look like C. */
const TAGS = {
  lua: "lua",
  js: "js javascript jsx ts typescript tsx",
  json: "json",
  yaml: "yaml yml",
  java: "java kotlin kt cs csharp c cpp c++ go rust rs",
  ini: "cfg ini toml conf properties",
  sh: "sh bash shell zsh ps1 powershell bat cmd",
  py: "py python",
  sql: "sql",
  css: "css scss",
  html: "html xml svg",
};

export type CodeLanguage = keyof typeof TAGS;
type ByLanguage<Value> = Partial<Record<CodeLanguage, Value>>;

const words = (list: string): ReadonlySet<string> => new Set(list.split(/\s+/));

const CODE_LANGUAGES = new Map(
  Object.entries(TAGS).flatMap(([language, tags]) =>
    tags.split(" ").map((tag) => [tag, language as CodeLanguage]),
  ),
);

export const KW: ByLanguage<ReadonlySet<string>> = {
  lua: words(`and break do else elseif end for function goto if in local not or repeat return then
    until while`),
  js: words(`async await break case catch class const continue debugger default delete do else
    export extends finally for from function if import in instanceof interface let new of return
    static super switch this throw try type typeof var void while with yield enum implements
    private protected public readonly as`),
  java: words(`abstract assert break case catch class const continue default do else enum extends
    final finally for goto if implements import instanceof interface native new package private
    protected public return static super switch synchronized this throw throws try void volatile
    while fun val var when object namespace using struct fn let mut impl pub use mod match func go
    chan select defer typedef include define auto int long short char float double bool boolean
    string String byte unsigned signed sizeof`),
  sh: words(`if then else elif fi for while do done case esac in function return export local set
    echo cd exit source sudo ensure start stop restart`),
  py: words(`and as assert async await break class continue def del elif else except finally for
    from global if import in is lambda nonlocal not or pass raise return try while with yield`),
  sql: words(`select from where insert into values update set delete create table alter drop index
    join left right inner outer on group by order having limit offset and or not null as distinct
    union all primary key foreign references default`),
};

export const LIT: ByLanguage<ReadonlySet<string>> = {
  lua: words("nil true false"),
  js: words("true false null undefined NaN Infinity"),
  json: words("true false null"),
  yaml: words("true false null yes no on off"),
  java: words("true false null nil None nullptr"),
  ini: words("true false yes no on off"),
  sh: words("true false"),
  py: words("True False None"),
  sql: words("true false null"),
};

const C_COMMENT = /\/\*.*?(?:\*\/|$)|\/\/[^\n]*/sy;
const HASH_COMMENT = /#[^\n]*/y;

/** A block comment that is never closed runs to the end. */
export const COMMENT: ByLanguage<RegExp> = {
  lua: /--\[\[.*?(?:\]\]|$)|--[^\n]*/sy,
  js: C_COMMENT,
  java: C_COMMENT,
  css: C_COMMENT,
  json: /\/\/[^\n]*/y,
  sql: /\/\*.*?(?:\*\/|$)|--[^\n]*/sy,
  sh: /(?<![\w$])#[^\n]*/y,
  py: HASH_COMMENT,
  yaml: HASH_COMMENT,
};

function isJsonStructure(code: string): boolean {
  const trimmed = code.trim();
  if (!/^[{[]/.test(trimmed)) return false;
  try {
    JSON.parse(trimmed);
    return true;
  } catch {
    return false;
  }
}

/** By the fence's tag; without one, only JSON is recognised. */
export function codeLanguage(lang: string | null, code: string): CodeLanguage | null {
  if (lang) return CODE_LANGUAGES.get(lang.toLowerCase()) ?? null;
  return isJsonStructure(code) ? "json" : null;
}
