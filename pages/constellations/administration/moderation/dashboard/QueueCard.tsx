/*
 * Draws one waiting item with its look, words and age, and below them the buttons that fit its
 * kind and the moderator's rights. Buttons that decide go through `deciding`, which moves the
 * focus to the card and then passes the request to the queue's `onDecide`. Bans and appeals merely
 * open a dialog further up. When the decided card is unmounted, `usePassingOn` finds the focus
 * still in it and moves it to a neighbour.
 */
import { type CSSProperties, useLayoutEffect, useRef } from "react";
import type { ApiResult } from "../../../../../bridge/records/ApiResult";
import type {
  AppealItem,
  HeldItem,
  ModQueueItem,
  NightWatchDashboard,
  ReportItem,
} from "../../../../../bridge/records/constellations/NightWatch";
import type { User } from "../../../../../bridge/records/User";
import { Tag } from "../../../../foundation/controls/Badge";
import { Button, LinkButton } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { MailIcon } from "../../../../foundation/icons/forms";
import { FlagIcon } from "../../../../foundation/icons/people";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { useMinuteClock } from "../../../../foundation/time/minuteClock";
import { firstWord } from "../../../../people/basics/names";
import { roleColorsOf } from "../../../basics/colors";
import { useHere } from "../../../basics/here";
import { AtIcon, ShieldIcon } from "../../basics/nightWatch/icons";
import { nightWatchApi } from "../../basics/nightWatch/nightWatchApi";
import { Ago } from "./Ago";
import { Glyph } from "./Glyph";
import styles from "./QueueCard.module.css";
import { lineOf, titleOf } from "./texts";

/**
 * Held items differ by reason: the mention cap has its own icon and tone, every other reason
 * shares the shield. The tone is a colour name that `roleColorsOf` turns into the card's `--tone`.
 */
function lookOf(item: ModQueueItem) {
  if (item.kind === "report") return { icon: FlagIcon, tone: "red" };
  if (item.kind === "appeal") return { icon: MailIcon, tone: "lagoon" };
  return item.reason === "mentions"
    ? { icon: AtIcon, tone: "violet" }
    : { icon: ShieldIcon, tone: "ember" };
}

/**
 * What each row of buttons gets besides its item. `QueueCard` passes it on whole, so a new act
 * added here reaches all three rows.
 */
interface Acts {
  can: NightWatchDashboard["can"];
  /** Without `isOver` the item goes on waiting. */
  onDecide: (item: ModQueueItem, send: () => Promise<ApiResult<null>>, isOver?: boolean) => void;
  /**
   * Opens the dialog for this person; nothing is sent by the press itself.
   */
  onBan: (person: User) => void;
  onAppeal: (appealId: string) => void;
}

interface Props extends Acts {
  item: ModQueueItem;
}

export function QueueCard({ item, ...acts }: Props) {
  // The words are worked out inside the clock's callback because an appeal's line holds an age,
  // "Banned 1 h ago", that is counted from `now`.
  const line = useMinuteClock(({ now }) => lineOf(item, now));
  const look = lookOf(item);
  return (
    <li
      ref={usePassingOn()}
      tabIndex={-1}
      className={styles.card}
      style={{ "--tone": roleColorsOf({ color: look.tone }).dot } as CSSProperties}
    >
      <header className={styles.head}>
        <Glyph {...look} />
        <div>
          <h3>
            <EmojiText text={titleOf(item)} />
          </h3>
          {item.kind === "report" && item.assignedTo && (
            <Tag tone="neutral">{`Assigned: ${firstWord(item.assignedTo.displayName)}`}</Tag>
          )}
          <p>
            <EmojiText text={line} />
          </p>
        </div>
        <Ago time={item.createdAt} />
      </header>
      {item.excerpt && (
        <blockquote>
          <EmojiText text={item.excerpt} />
        </blockquote>
      )}
      {item.kind === "report" && <OnReport item={item} {...acts} />}
      {item.kind === "held" && acts.can.delete && <OnHeld item={item} {...acts} />}
      {item.kind === "appeal" && <OnAppeal item={item} {...acts} />}
    </li>
  );
}

/** Once it is decided it goes, and the keyboard goes on at the one that takes its place. */
function usePassingOn() {
  const ref = useRef<HTMLLIElement>(null);
  // It has to be a layout effect: its cleanup runs before React takes the card out of the page,
  // while the focus and the neighbours can still be read. The cleanup of a plain effect would come
  // too late for both.
  useLayoutEffect(() => {
    // Kept in a variable, since React may have emptied the ref by the time the cleanup runs.
    const card = ref.current;
    return () => {
      // `contains` is also true for the card itself, which is where `deciding` has put the focus.
      // If the moderator has moved elsewhere in the meantime, the focus is left alone.
      if (!card?.contains(document.activeElement)) return;
      // The last card has nothing after it and falls back to the one before; a lone card passes
      // the focus up from the list.
      const next = card.nextElementSibling ?? card.previousElementSibling;
      if (next instanceof HTMLElement) next.focus({ preventScroll: true });
      else if (card.parentElement) passFocusUp(card.parentElement);
    };
  }, []);
  return ref;
}

/** The focus waits on the card: a second Enter must not press anything. */
const deciding =
  ({ item, onDecide }: Pick<Props, "item" | "onDecide">) =>
  (send: () => Promise<ApiResult<null>>, isOver?: boolean) =>
  ({ currentTarget }: { currentTarget: HTMLElement }) => {
    // This comes before `onDecide`, which makes the queue busy and disables the pressed button. A
    // disabled button can't keep the keyboard's place.
    passFocusUp(currentTarget);
    onDecide(item, send, isOver);
  };

/**
 * Deleting is on offer while the message is still there, and together with a time-out it takes
 * both rights. Dismissing needs neither. Assigning passes false for `isOver`, so the card stays
 * and shows the tag with the name after the next load.
 */
function OnReport({ item, can, onDecide, onBan }: Acts & { item: ReportItem }) {
  const { constellationId } = useHere();
  const { id, target, messageLive, assignedTo } = item;
  const by = deciding({ item, onDecide });
  // Gives back a click handler, not a request: the call sits in a function and goes out on the
  // press. The type of `decision` is read off the API method, so the two can't drift apart.
  const resolve = (decision: Parameters<typeof nightWatchApi.resolve>[2]) =>
    by(() => nightWatchApi.resolve(constellationId, id, decision));
  return (
    <div className={styles.actions}>
      {can.delete && can.timeout && messageLive && (
        <Button small onClick={resolve({ action: "delete_timeout", length: "1h" })}>
          Delete + time out 1 h
        </Button>
      )}
      {can.delete && messageLive && (
        <Button small look="quiet" onClick={resolve({ action: "delete" })}>
          Delete only
        </Button>
      )}
      {can.ban && target && (
        <Button small look="quiet" onClick={() => onBan(target)}>
          Ban…
        </Button>
      )}
      <Button small look="quiet" onClick={resolve({ action: "dismiss" })}>
        Dismiss
      </Button>
      {!assignedTo && (
        <LinkButton data-last onClick={by(() => nightWatchApi.assign(constellationId, id), false)}>
          Assign to me
        </LinkButton>
      )}
    </div>
  );
}

/**
 * Mounted only for those who may delete, so its two plain buttons ask for no further right.
 * Banning needs its own right and a known target.
 */
function OnHeld({ item, can, onDecide, onBan }: Acts & { item: HeldItem }) {
  const { constellationId } = useHere();
  const { id, target } = item;
  const by = deciding({ item, onDecide });
  return (
    <div className={styles.actions}>
      {can.ban && target && (
        <Button small onClick={() => onBan(target)}>
          Keep hidden + ban…
        </Button>
      )}
      <Button small look="quiet" onClick={by(() => nightWatchApi.keepHidden(constellationId, id))}>
        Keep hidden
      </Button>
      <Button small look="quiet" onClick={by(() => nightWatchApi.letThrough(constellationId, id))}>
        Let it through
      </Button>
    </div>
  );
}

/**
 * Without the right to ban the button stays visible but disabled, unlike the ban buttons of the
 * other kinds, which are left out. The decision itself is made in the dialog.
 */
const OnAppeal = ({ item, can, onAppeal }: Acts & { item: AppealItem }) => (
  <div className={styles.actions}>
    <Button small disabled={!can.ban} onClick={() => onAppeal(item.id)}>
      Read + decide
    </Button>
  </div>
);
