/*
 * A search box with a live list of people and a button's worth of action on each. The typed text
 * is trimmed into the query, `usePeopleSearch` turns that into people, flags and a message, and
 * each result sends its action back through `act`. Below the box stands either the list, a plain
 * searching line while an earlier answer had people, or a scene whose text `lineFor` picks.
 */
import { useState } from "react";
import type { PersonResult } from "../../../bridge/records/Friend";
import type { User } from "../../../bridge/records/User";
import { Note } from "../../foundation/controls/Note";
import { SearchField } from "../../foundation/controls/SearchField";
import { EmptyScene } from "../../foundation/scenes/EmptyScene";
import { useBusyIds } from "../basics/busy";
import { PEOPLE_QUERY_MAX } from "../basics/names";
import { FoundPerson } from "./FoundPerson";
import styles from "./PeopleSearch.module.css";
import { SHORTEST_QUERY, usePeopleSearch } from "./usePeopleSearch";

const LABEL = "Search for people";

export interface PeopleSearchProps {
  initialQuery?: string;
  /** A request was sent, accepted or taken back. */
  onChanged: () => void;
  onMessage: (userId: string) => void;
  onViewPerson?: (person: User) => void;
}

const countLine = (count: number) => (count === 1 ? "1 result" : `${count} results`);

/** Nothing for a search that failed, which has a note of its own. */
function lineFor(
  query: string,
  searching: boolean,
  people: PersonResult[] | null,
): string | undefined {
  // The order matters: a query that is too short is told so before anything else. The 2 in the
  // text is written out and has to change together with SHORTEST_QUERY.
  if (query.length < SHORTEST_QUERY) return "Type at least 2 letters to start searching.";
  if (searching) return "Searching…";
  // Reached with an empty list or none at all, since found people are listed instead. Empty means
  // nobody matched; null leaves the scene without a line.
  return people ? "No one found. Check the spelling, or try their username." : undefined;
}

export function PeopleSearch(props: PeopleSearchProps) {
  const { initialQuery = "", onChanged, onMessage, onViewPerson } = props;
  // Cut by hand because `maxLength` limits typing, not a value set from code. Later changes of
  // `initialQuery` have no effect, as state takes its first value once.
  const [text, setText] = useState(initialQuery.slice(0, PEOPLE_QUERY_MAX));
  // Typing "a " gives "a", one letter and still too short. The field itself keeps the space, so a
  // second word can follow.
  const query = text.trim();
  const { people, searching, refining, message, act } = usePeopleSearch(query, onChanged);
  const busy = useBusyIds();

  return (
    <div className={styles.search}>
      <SearchField
        data-autofocus
        aria-label={LABEL}
        placeholder={LABEL}
        maxLength={PEOPLE_QUERY_MAX}
        value={text}
        onChange={setText}
      />
      <span aria-live="polite" className={styles.count}>
        {people && countLine(people.length)}
      </span>
      {message && <Note text={message} />}
      <div className={styles.results}>
        {people?.length ? (
          <ul aria-label="People">
            {people.map((person) => (
              <FoundPerson
                key={person.id}
                person={person}
                query={query}
                busy={busy.has(person.id)}
                onAct={() => act(person)}
                onMessage={() => onMessage(person.id)}
                onViewPerson={onViewPerson}
              />
            ))}
          </ul>
        ) : refining ? (
          <p>Searching…</p>
        ) : (
          <EmptyScene kind="search" layout="small" text={lineFor(query, searching, people)} />
        )}
      </div>
    </div>
  );
}
