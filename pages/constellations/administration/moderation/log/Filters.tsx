/*
 * The row of filters above the mod log. The query belongs to the parent: selects report a change
 * right away, while typed words are kept here and passed on by a timer. The choice of moderators
 * is built from the constellation's roles and members, with the chosen one added back if they drop
 * out of it.
 */
import { type ReactNode, useEffect, useEffectEvent, useMemo, useState } from "react";
import { withPage } from "../../../../foundation/answers/useAnswerTo";
import { SearchField } from "../../../../foundation/controls/SearchField";
import { Select } from "../../../../foundation/controls/Select";
import type { Detail } from "../../../basics/details";
import { useConstellation } from "../../../basics/here";
import type { Permission } from "../../../basics/rights";
import { MOD_LOG_DAYS, MOD_LOG_FILTERS } from "../../basics/nightWatch/choices";
import type { LogQuery } from "../../basics/nightWatch/nightWatchApi";
import styles from "./Filters.module.css";

/**
 * How long typing has to rest before the words are searched for.
 */
const PAUSE_MS = 300;

/** What a moderator may do at least one of. */
const MODERATING: readonly Permission[] = ["deleteMessages", "timeoutKick", "ban"];

/**
 * The cast widens the ids to plain strings, so the select offers and reports the same type.
 */
const ACTIONS = MOD_LOG_FILTERS.map(({ id, name }) => ({ value: id as string, label: name }));
/**
 * The empty value stands for no particular actor: it becomes null in the query and null becomes it
 * again in the select. The other two are actors that are no members.
 */
const ANYBODY = [
  { value: "", label: "Every moderator" },
  { value: "automod", label: "AutoMod" },
  { value: "safety", label: "Safety" },
];

/** Of those who are listed. */
function moderatorsOf({ ownerId, roles, members }: Pick<Detail, "ownerId" | "roles" | "members">) {
  // One of the rights is enough, so a role that may just ban makes its holders moderators. The
  // owner is let in below by id, as they may have no such role.
  const moderating = new Set(
    roles
      .filter(({ permissions }) => MODERATING.some((each) => permissions.includes(each)))
      .map(({ id }) => id),
  );
  return members
    .filter(({ user, roleIds }) => user.id === ownerId || roleIds.some((id) => moderating.has(id)))
    .map(({ user }) => ({ value: user.id, label: user.displayName }));
}

interface Props {
  query: LogQuery;
  onChange: (changes: Partial<LogQuery>) => void;
  /** What stands at the end of the row. */
  children: ReactNode;
}

/** Each choice counts at once, words once they have rested. */
export function Filters({ query, onChange, children }: Props) {
  // Taken from the query once, on mount. Later changes to `query.q` from outside don't reach the
  // field.
  const [typed, setTyped] = useState(query.q);
  // An effect event sees the newest `onChange` without being a dependency. Otherwise a parent that
  // passes a new function on each render would start the pause over and over.
  const search = useEffectEvent((q: string) => onChange({ q }));
  // Each keystroke clears the timer before it: "spa" and, 200 ms later, "spam" lead to one search,
  // 300 ms after the second. It also fires once after mounting, with the words unchanged, so the
  // parent must put up with a change that changes nothing.
  useEffect(() => {
    const timer = setTimeout(() => search(typed), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [typed]);

  // Picked one by one, so that the memo below can compare each and builds the list again only when
  // one of them differs.
  const ownerId = useConstellation((detail) => detail.ownerId);
  const roles = useConstellation((detail) => detail.roles);
  const members = useConstellation((detail) => detail.members);
  const listed = useMemo(
    () => [...ANYBODY, ...moderatorsOf({ ownerId, roles, members })],
    [ownerId, roles, members],
  );
  /** Stays on offer when they are no longer listed: in a large constellation, once they go offline. */
  const [chosen, setChosen] = useState<typeof listed>([]);
  const people = withPage(listed, chosen, ({ value }) => value);

  return (
    <div className={styles.filters}>
      <SearchField
        aria-label="Search the mod log"
        placeholder="Search by member, moderator or reason"
        value={typed}
        onChange={setTyped}
      />
      <Select
        aria-label="Which actions"
        options={ACTIONS}
        value={query.filter}
        onChange={(filter) => onChange({ filter })}
      />
      <Select
        aria-label="Who did it"
        options={people}
        value={query.actor ?? ""}
        onChange={(actor) => {
          // Looked up in `people` and not in `listed`, so someone who is already unlisted is still
          // found when chosen again. The label is kept too, as it can no longer be read from the
          // members.
          setChosen(people.filter(({ value }) => value === actor));
          onChange({ actor: actor || null });
        }}
      />
      <Select
        aria-label="How far back"
        options={MOD_LOG_DAYS}
        value={query.days}
        onChange={(days) => onChange({ days })}
      />
      {children}
    </div>
  );
}
