import { type MouseEvent, memo, useEffect, useState } from "react";
import { highlightCode } from "./highlight/highlightCode";
import { codeLanguage } from "./highlight/languages";
import "./CodeBlock.css";

const COPIED_MS = 1600;

/** Any other tag is shown as written. */
const LANG_LABEL = new Map([
  ["js", "javascript"],
  ["ts", "typescript"],
  ["py", "python"],
  ["sh", "shell"],
  ["yml", "yaml"],
]);

/** Code is a stop for the Tab key only while it is too wide, so that the arrows can scroll it. */
function focusableWhileScrolling(element: HTMLElement) {
  const observer = new ResizeObserver(() => {
    if (element.scrollWidth > element.clientWidth) element.tabIndex = 0;
    else element.removeAttribute("tabindex");
  });
  observer.observe(element);
  return () => observer.disconnect();
}

/** Memoised, so the code is coloured once for each `code` and `lang`. */
export const CodeBlock = memo(function CodeBlock({
  code,
  lang,
}: {
  code: string;
  lang: string | null;
}) {
  const kind = codeLanguage(lang, code);
  const label = lang ? (LANG_LABEL.get(lang) ?? lang) : kind;

  let offset = 0;
  const tokens = highlightCode(code, kind).map(({ k, text }) => {
    offset += text.length;
    if (k === "plain") return text;
    return (
      <span key={offset} className={`tok-${k}`}>
        {text}
      </span>
    );
  });

  return (
    <fieldset className="fmt-codeblock" aria-label={label ? `${label} code` : "Code"}>
      <div className="fmt-codeblock-bar">
        <span className="fmt-codeblock-lang">{label ?? "code"}</span>
        <CopyButton code={code} />
      </div>
      <code className="fmt-codeblock-code" ref={focusableWhileScrolling}>
        {tokens}
      </code>
    </fieldset>
  );
});

function CopyButton({ code }: { code: string }) {
  // Counted, so that each further copy starts the time anew.
  const [freshCopies, setFreshCopies] = useState(0);

  useEffect(() => {
    if (freshCopies === 0) return;
    const timer = setTimeout(() => setFreshCopies(0), COPIED_MS);
    return () => clearTimeout(timer);
  }, [freshCopies]);

  async function copy(event: MouseEvent) {
    event.stopPropagation(); // The message row has press actions of its own.
    try {
      await navigator.clipboard.writeText(code);
      setFreshCopies((count) => count + 1);
    } catch {
      // The button goes on saying "Copy", which is answer enough.
    }
  }

  return (
    <button type="button" className="fmt-codeblock-copy" onClick={copy}>
      {freshCopies > 0 ? "Copied" : "Copy"}
    </button>
  );
}
