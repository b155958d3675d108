import { Fragment, type MouseEvent, memo, type ReactNode, useMemo, useState } from "react";
import type { EmojiRef } from "../../../bridge/records/Message";
import { CodeBlock } from "./CodeBlock";
import { type FormattedBlock, mightBeFormatted, parseFormatted } from "./grammar/blocks";
import type { FormattedNode } from "./grammar/inline";
import "./FormattedText.css";

/** Draws one run of plain text, with emoji and mentions say. The key is unique within the body. */
export type RenderText = (text: string, key: string) => ReactNode;

interface Piece {
  /** The path to the piece, as "0.2.1". */
  id: string;
  renderText: RenderText;
}

type Pieces = Piece & { nodes: FormattedNode[] };

const MARK_ELEMENTS = { b: "strong", i: "em", s: "s" } as const;

interface Props {
  text: string;
  /** The custom emoji that the text uses. Their names are no markup. */
  emojis?: readonly EmojiRef[];
  renderText: RenderText;
}

/**
 * A message body with its markup. The element around it keeps white space and breaks long words.
 * Nothing is drawn again while the inputs stay the same, so keep `renderText` stable.
 */
export const FormattedText = memo(function FormattedText({ text, emojis, renderText }: Props) {
  const blocks = useMemo(
    () => (mightBeFormatted(text) ? parseFormatted(text, emojis) : null),
    [text, emojis],
  );
  if (!blocks) return renderText(text, "plain");
  return blocks.map((block, index) => {
    const id = String(index);
    return <Block key={id} id={id} block={block} renderText={renderText} />;
  });
});

function Block({ block, ...piece }: Piece & { block: FormattedBlock }) {
  if (block.t === "codeblock") return <CodeBlock code={block.code} lang={block.lang} />;
  const inside = <Inline nodes={block.c} {...piece} />;
  if (block.t === "quote") return <blockquote className="fmt-quote">{inside}</blockquote>;
  return <p className="fmt-p">{inside}</p>;
}

function Inline({ nodes, id, renderText }: Pieces) {
  return nodes.map((node, index) => {
    const key = `${id}.${index}`;
    return <Fragment key={key}>{drawNode(node, { id: key, renderText })}</Fragment>;
  });
}

function drawNode(node: FormattedNode, piece: Piece): ReactNode {
  switch (node.t) {
    case "text":
      return piece.renderText(node.text, piece.id);
    case "code":
      return <code className="fmt-code">{node.text}</code>;
    case "link":
      // The host opens secure addresses only, so no other looks like a link.
      if (!node.url.startsWith("https://")) return node.url;
      return (
        <a className="fmt-link" href={node.url} target="_blank" rel="noopener noreferrer">
          {node.url}
        </a>
      );
    case "spoiler":
      return <Spoiler nodes={node.c} {...piece} />;
    default: {
      const Mark = MARK_ELEMENTS[node.t];
      return (
        <Mark>
          <Inline nodes={node.c} {...piece} />
        </Mark>
      );
    }
  }
}

function Spoiler(pieces: Pieces) {
  const [isShown, setShown] = useState(false);
  const inside = <Inline {...pieces} />;
  if (isShown) {
    return (
      <span className="fmt-spoiler fmt-spoiler--shown" tabIndex={-1}>
        {inside}
      </span>
    );
  }

  function show(event: MouseEvent<HTMLElement>) {
    event.stopPropagation(); // The message row has press actions of its own.
    event.currentTarget.focus(); // Stays, while the button goes.
    setShown(true);
  }

  // A button around the content would not wrap as text does, and there may be buttons inside. So
  // the pointer has the whole cover, and the keyboard a button in it, whose press bubbles here.
  const pressable = { onClick: show };
  return (
    <span
      className="fmt-spoiler fmt-spoiler--covered"
      title="Spoiler: click to show it"
      tabIndex={-1}
      {...pressable}
    >
      <button type="button" aria-label="Spoiler, click to show it" />
      <span aria-hidden>{inside}</span>
    </span>
  );
}
