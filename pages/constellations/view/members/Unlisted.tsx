// Of a constellation with so many people that only those online are listed: the way to the others.
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { IconButton } from "../../../foundation/controls/IconButton";
import { SearchField } from "../../../foundation/controls/SearchField";
import { CloseIcon } from "../../../foundation/icons/editing";
import { PEOPLE_QUERY_MAX } from "../../../people/basics/names";
import { useConstellation } from "../../basics/here";
import styles from "./Unlisted.module.css";
import type { Found } from "./useFound";

interface Props {
  found: Found;
}

/**
 * The field looks empty both when `typed` is null and when it is "", but only "", which browse
 * sets, brings the heading and the way back. search turns blank text into null, so calling it with
 * "" ends the browsing and does not start it.
 */
export function FindMembers({ found: { field, typed, search, problem } }: Props) {
  return (
    <div className={styles.find}>
      <SearchField
        ref={field}
        clearable
        aria-label="Find members"
        placeholder="Find anyone"
        maxLength={PEOPLE_QUERY_MAX}
        value={typed ?? ""}
        onChange={search}
      />
      {typed === "" && (
        <div className={styles.everyone}>
          <h3 className={styles.title}>Everyone A–Z</h3>
          <IconButton label="Back to who is online" onClick={() => search("")}>
            <CloseIcon size={14} />
          </IconButton>
        </div>
      )}
      {problem && <p role="status">{problem}</p>}
    </div>
  );
}

export function MoreFound({ found }: Props) {
  const { list, isAsking, next, isLoading, more } = found;
  // An empty list means nobody only once no question is under way. It also comes about when the
  // last one found is kicked.
  if (list?.length === 0 && !isAsking) return <p className={styles.note}>Nobody by that name.</p>;
  // No cursor means that the last page is here, or that there is no answer yet.
  if (!next) return null;
  return (
    <div className={styles.more}>
      <Button small look="quiet" disabled={isLoading} aria-busy={isLoading} onClick={more}>
        {isLoading ? "Loading…" : "Show more"}
      </Button>
    </div>
  );
}

export function Unlisted({ onBrowse }: { onBrowse: () => void }) {
  // Whoever is not in the list counts as hidden: 1,250 in all with 1 listed gives 1,249.
  const count = useConstellation(({ memberCount, members }) => memberCount - members.length);
  return (
    <p className={styles.note}>
      Offline members ({count.toLocaleString()}) are hidden in constellations over 1,000 people.
      Search finds anyone. <LinkButton onClick={onBrowse}>Everyone A–Z</LinkButton>
    </p>
  );
}
