import { useCallback, useMemo, useState } from "react";
import { answerOf } from "../../../foundation/answers/session";
import { Button } from "../../../foundation/controls/Button";
import { SearchField } from "../../../foundation/controls/SearchField";
import { Section } from "../../../foundation/rows/Section";
import { useOnce } from "../../../foundation/rows/useOnce";
import { counted } from "../../../foundation/text/counted";
import { showToast } from "../../../foundation/toast";
import { toggled } from "../../../foundation/toggled";
import { useFriends } from "../../../people/basics/friends";
import { NobodyThere, PeopleList, PersonChoice } from "../../../people/basics/PeopleList";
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
  const { once, busy } = useOnce();
  const friends = useInvitable(query);
  const toggle = useCallback((id: string) => setPicked((old) => toggled(old, id)), []);

  async function send(): Promise<void> {
    const answer = await answerOf(invite(constellationId, picked), showToast);
    if (!answer?.ok) return;
    setSent(`${counted(answer.data.invited, "friend")} invited.`);
    setPicked((now) => now.filter((id) => !picked.includes(id)));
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
        <Button {...once(send)} disabled={busy || picked.length === 0} aria-busy={busy}>
          Send invites
        </Button>
        <p role="status">{sent}</p>
      </div>
    </Section>
  );
}
