/*
 * Lists the nebulas with a notification level of their own and offers the remaining ones to pick
 * from. Both lists are derived from the same nebulas on each render, so a nebula moves between
 * them as soon as `setOwnLevel` changes its level: null means it follows the constellation,
 * anything else puts it in the list. Only whether the picker is open is kept as local state.
 */
import { useState } from "react";
import {
  type Nebula,
  NOTIFY_LEVELS,
  type NotifyLevel,
} from "../../../../bridge/records/constellations/Nebula";
import { Button } from "../../../foundation/controls/Button";
import { IconButton } from "../../../foundation/controls/IconButton";
import { Select } from "../../../foundation/controls/Select";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { CardList, Empty } from "../../../foundation/rows/Section";
import { useConstellation, useHere } from "../../basics/here";
import { ForumIcon, StarIcon } from "../../basics/icons";
import { LEVEL_NAMES } from "../../basics/lists/notify";
import { setOwnLevel } from "./changes";
import styles from "./OwnLevels.module.css";

const OPTIONS = NOTIFY_LEVELS.map((value) => ({ value, label: LEVEL_NAMES[value] }));

const titleOf = ({ name, kind }: Nebula) => (kind === "forum" ? `${name} (star chart)` : name);

/** Those that are louder or quieter than the constellation, and the way to another. */
export function OwnLevels() {
  const nebulas = useConstellation((detail) => detail.nebulas);
  // Voice nebulas are left out of both lists, even when they carry a level.
  const silent = nebulas.filter(({ kind }) => kind !== "voice");
  // Compares with null and not with the constellation's level, so a nebula set to the same level
  // as the whole is still listed.
  const own = silent.filter(({ notify }) => notify !== null);
  const others = silent.filter(({ notify }) => notify === null);
  return (
    // It keeps the focus of a nebula that leaves the list, also when the list goes with it.
    <div className={styles.all} tabIndex={-1}>
      {own.length > 0 ? (
        <CardList aria-label="Nebulas that differ">
          {own.map((nebula) => (
            <OwnLevel key={nebula.id} nebula={nebula} />
          ))}
        </CardList>
      ) : (
        <Empty>Every nebula follows the setting above.</Empty>
      )}
      {others.length > 0 && <Pick nebulas={others} />}
    </div>
  );
}

function OwnLevel({ nebula }: { nebula: Nebula }) {
  const { constellationId } = useHere();
  const whole = useConstellation((detail) => detail.name);
  // A level sets the nebula apart, while null takes it out of the list.
  const change = (level: NotifyLevel | null) => void setOwnLevel(constellationId, nebula.id, level);
  const Icon = nebula.kind === "forum" ? ForumIcon : StarIcon;
  return (
    <li className={styles.nebula}>
      <Icon size={16} />
      <span>
        <EmojiText text={titleOf(nebula)} />
      </span>
      <Select
        aria-label={`Notify me about ${nebula.name}`}
        options={OPTIONS}
        value={nebula.notify ?? "all"}
        onChange={change}
      />
      <IconButton
        label={`Use ${whole}’s setting for ${nebula.name}`}
        title={`Use ${whole}’s setting`}
        onClick={({ currentTarget }) => {
          // Must run before the change: once the level is null this row is removed, and a focus
          // still inside it would be lost.
          passFocusUp(currentTarget);
          change(null);
        }}
      >
        <CloseIcon />
      </IconButton>
    </li>
  );
}

/**
 * Kept outside the component so that it stays the same function. React calls a ref function again
 * whenever a new one is passed, so an inline one would pull the focus back on every render. It
 * gets null when the select goes away.
 */
const takeFocus = (select: HTMLElement | null) => select?.focus();

function Pick({ nebulas }: { nebulas: readonly Nebula[] }) {
  const { constellationId } = useHere();
  // The constellation's level, which decides what a picked nebula starts with.
  const level = useConstellation(({ me }) => me.notify);
  /** Undefined until somebody has begun. */
  const [isPicking, setPicking] = useState<boolean>();
  // Undefined and false both show the button, but only false, set after a pick, gives it the
  // focus. Leaving the select for another element sets undefined, so the button doesn't take the
  // focus away from there.
  if (!isPicking)
    return (
      <div>
        <Button
          small
          look="quiet"
          // The list had the focus.
          autoFocus={isPicking === false}
          onClick={() => setPicking(true)}
        >
          + Pick a nebula
        </Button>
      </div>
    );
  return (
    <div className={styles.pick}>
      <Select
        ref={takeFocus}
        aria-label="Pick a nebula"
        options={[
          { value: "", label: "Pick a nebula…", disabled: true },
          ...nebulas.map((nebula) => ({ value: nebula.id, label: titleOf(nebula) })),
        ]}
        value=""
        onBlur={({ currentTarget, relatedTarget }) => {
          // Its own list takes the focus too.
          if (relatedTarget && !currentTarget.contains(relatedTarget)) setPicking(undefined);
        }}
        onChange={(nebulaId) => {
          // Closes the picker before the nebula changes lists. If it was the last one, this whole
          // component goes away instead.
          setPicking(false);
          // Starts with a level that differs from the constellation's: "mentions" where the whole
          // is at "all", and "all" where it is at "mentions" or "none".
          void setOwnLevel(constellationId, nebulaId, level === "all" ? "mentions" : "all");
        }}
      />
    </div>
  );
}
