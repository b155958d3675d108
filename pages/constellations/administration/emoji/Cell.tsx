/*
 * Shows one custom emoji or sticker of a constellation and lets those who may manage it rename it,
 * open it to other places or remove it. `typed` decides between the name and the field for a new
 * one. Every change goes through `changeListed`, which gets the request together with a function
 * from the old item to what takes its place: the changed item, or an empty list for a removal. The
 * name and the facts are drawn from `item`, so a change shows here once the listing hands down a
 * new one.
 */
import { type SubmitEvent, useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { LinkButton } from "../../../foundation/controls/Button";
import { emojiApi, type ListedEmoji } from "../../../foundation/emoji/custom/api";
import { EMOJI_NAME_MAX } from "../../../foundation/emoji/custom/names";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { customEmojiUrl } from "../../../foundation/mediaAddresses";
import { useOnce } from "../../../foundation/rows/useOnce";
import { firstWord } from "../../../people/basics/names";
import { useHere } from "../../basics/here";
import styles from "./Cell.module.css";
import type { Kind } from "./kinds";
import { changeListed } from "./listing";

interface Props {
  kind: Kind;
  item: ListedEmoji;
  /**
   * Only decides whether the controls are drawn; the picture, the name and the facts are there for
   * everybody.
   */
  canManage: boolean;
}

/** Whoever types has a new name at once. */
const select = (field: HTMLInputElement | null) => field?.select();

/**
 * Parts that don't apply come out as false, null or undefined and are filtered away before
 * joining, so no stray dot is left. An animated one by Suki Tanaka that stays here gives "GIF · by
 * Suki · here only".
 */
const factsOf = ({ animated, createdBy, outside }: ListedEmoji): string =>
  [
    animated && "GIF",
    createdBy && `by ${firstWord(createdBy.displayName)}`,
    !outside && "here only",
  ]
    .filter(Boolean)
    .join(" · ");

export function Cell({ kind, item, canManage }: Props) {
  const { constellationId } = useHere();
  const { id, name, outside } = item;
  // Null while nobody renames. An emptied field is a string and still open, so this is compared
  // with null and not just tested for being falsy.
  const [typed, setTyped] = useState<string | null>(null);
  // Only the runner is taken: nothing in the cell shows that the move is under way.
  const [, move] = useBusy();
  const { once } = useOnce();

  // `changes` is both the body of the request and what is laid over the old item, so its keys have
  // to be those of `ListedEmoji`. As only the given key is replaced, a rename that follows a move
  // keeps the new `outside`.
  const send = (changes: { name: string } | { outside: boolean }) =>
    changeListed(
      constellationId,
      id,
      () => emojiApi.change(constellationId, id, changes),
      (old) => [{ ...old, ...changes }],
    );

  function rename(event: SubmitEvent): void {
    // Otherwise the browser would submit the form itself and load the page anew.
    event.preventDefault();
    if (typed === null) return;
    // The server says what is wrong with one that won't do.
    void send({ name: kind.nameOf(typed) ?? typed });
    // Closes the field without waiting for the answer. Leaving the field or pressing Escape does
    // the same but sends nothing, so only a submit saves a name.
    setTyped(null);
  }

  // On the button for `outside`, the visible text tells how things stand and the aria-label what a
  // press does: while owl is allowed everywhere it shows "Everywhere" and is called "Only allow
  // owl here".
  return (
    <li className={styles.cell}>
      <img src={customEmojiUrl(id)} alt="" draggable={false} loading="lazy" />
      {typed === null ? (
        <strong title={kind.shown(name)}>
          <EmojiText text={kind.shown(name)} />
        </strong>
      ) : (
        <form onSubmit={rename}>
          <OnEscape onEscape={() => setTyped(null)} />
          <input
            ref={select}
            aria-label="New name"
            maxLength={EMOJI_NAME_MAX}
            value={typed}
            onChange={({ target }) => setTyped(target.value)}
            onBlur={() => setTyped(null)}
          />
        </form>
      )}
      <p>
        <EmojiText text={factsOf(item)} />
      </p>
      {canManage && (
        <div className={styles.actions}>
          <LinkButton
            aria-label={`Rename ${name}`}
            aria-busy={typed !== null}
            onClick={() => setTyped(name)}
          >
            Rename
          </LinkButton>
          <LinkButton
            aria-label={outside ? `Only allow ${name} here` : `Allow ${name} everywhere`}
            title={outside ? "Members can use it anywhere" : "Only in this constellation"}
            onClick={({ detail }) => {
              // The second half of a double click would take it back.
              if (detail < 2) void move(() => send({ outside: !outside }));
            }}
          >
            {outside ? "Everywhere" : "Here only"}
          </LinkButton>
          <button
            type="button"
            aria-label={`Remove ${name}`}
            title="Remove"
            {...once(() =>
              changeListed(
                constellationId,
                id,
                () => emojiApi.remove(constellationId, id),
                () => [],
              ),
            )}
          >
            <CloseIcon size={14} />
          </button>
        </div>
      )}
    </li>
  );
}
