import { type MouseEvent, useCallback, useMemo, useState } from "react";
import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { SearchField } from "../../../foundation/controls/SearchField";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { Section } from "../../../foundation/rows/Section";
import { showToast } from "../../../foundation/toast";
import { useFriends } from "../../../people/basics/friends";
import { NobodyThere, PeopleList, PersonChoice, toggled } from "../../../people/basics/PeopleList";
import { useConstellation, useHere } from "../../basics/here";
import { memberOf } from "../../basics/rights";
import styles from "./invites.module.css";
import { invite } from "./links";

const SHOWN_MAX = 40;
const SEARCH_LABEL = "Find a friend";

/** Those who are not in it yet, as far as its members are known. Null until they have loaded. */
function useInvitable(query: string) {
  const friends = useFriends(({ lists }) => lists?.friends);
  const members = useConstellation((detail) => detail.members);
  const words = query.trim().toLowerCase();
  return useMemo(
    () =>
      friends?.filter(
        ({ id, displayName }) =>
          !memberOf(members, id) && displayName.toLowerCase().includes(words),
      ) ?? null,
    [friends, members, words],
  );
}

export function FriendsSection() {
  const { constellationId } = useHere();
  const [query, setQuery] = useState("");
  const [picked, setPicked] = useState<readonly string[]>([]);
  const [sent, setSent] = useState<string | null>(null);
  const [busy, once] = useBusy();
  const friends = useInvitable(query);
  const toggle = useCallback((id: string) => setPicked((old) => toggled(old, id)), []);

  function send({ currentTarget }: MouseEvent<HTMLButtonElement>): void {
    // The button rests once everybody is asked.
    passFocusUp(currentTarget);
    void once(async () => {
      const answer = await answerOf(invite(constellationId, picked), showToast);
      if (!answer?.ok) return;
      const { invited } = answer.data;
      setSent(`${invited} ${invited === 1 ? "friend" : "friends"} invited.`);
      setPicked((now) => now.filter((id) => !picked.includes(id)));
    });
  }

  return (
    <Section title="Invite friends" about="They’ll see it on their Constellations dashboard.">
      <SearchField
        aria-label={SEARCH_LABEL}
        placeholder={SEARCH_LABEL}
        value={query}
        onChange={setQuery}
      />
      <div className={styles.people}>
        <PeopleList query={query}>
          {friends?.length === 0 && <NobodyThere>All your friends are in it already.</NobodyThere>}
          <fieldset aria-label="Friends" className={styles.friends}>
            {friends?.slice(0, SHOWN_MAX).map((friend) => (
              <PersonChoice
                key={friend.id}
                person={friend}
                size={28}
                isPicked={picked.includes(friend.id)}
                onToggle={toggle}
              />
            ))}
          </fieldset>
        </PeopleList>
      </div>
      <div tabIndex={-1} className={styles.send}>
        <Button disabled={busy || picked.length === 0} aria-busy={busy} onClick={send}>
          Send invites
        </Button>
        <p role="status">{sent}</p>
      </div>
    </Section>
  );
}
