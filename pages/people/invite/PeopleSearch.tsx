import { useState } from "react";
import { SearchField } from "../../foundation/controls/SearchField";
import { useBusyIds } from "../basics/busy";
import { PEOPLE_QUERY_MAX } from "../basics/names";
import { FoundPerson } from "./FoundPerson";
import { Note } from "./Note";
import styles from "./PeopleSearch.module.css";
import { SHORTEST_QUERY, usePeopleSearch } from "./usePeopleSearch";

const LABEL = "Search for people";

export interface PeopleSearchProps {
  initialQuery?: string;
  /** A request was sent, accepted or taken back. */
  onChanged: () => void;
  onMessage: (userId: string) => void;
  onSessionExpired: () => void;
}

const countLine = (count: number) => (count === 1 ? "1 result" : `${count} results`);

export function PeopleSearch({ initialQuery = "", onMessage, ...listeners }: PeopleSearchProps) {
  const [text, setText] = useState(initialQuery.slice(0, PEOPLE_QUERY_MAX));
  const query = text.trim();
  const { people, searching, message, act } = usePeopleSearch(query, listeners);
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
        {query.length < SHORTEST_QUERY && <p>Type at least 2 letters to start searching.</p>}
        {searching && <p>Searching…</p>}
        {people?.length === 0 && <p>No one found. Check the spelling, or try their username.</p>}
        {people && people.length > 0 && (
          <ul aria-label="People">
            {people.map((person) => (
              <FoundPerson
                key={person.id}
                person={person}
                query={query}
                busy={busy.has(person.id)}
                onAct={() => act(person)}
                onMessage={() => onMessage(person.id)}
              />
            ))}
          </ul>
        )}
      </div>
    </div>
  );
}
