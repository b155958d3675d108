// The filters that list people who are not friends.
import type { FriendLists } from "../../../bridge/records/Friend";
import { shortDate } from "../../foundation/avatars/timeTexts";
import { Button } from "../../foundation/controls/Button";
import { ListSection } from "../../foundation/controls/ListSection";
import { EmptyPage, NoMatchLine } from "../../foundation/scenes/EmptyPage";
import { useTimeZone } from "../../foundation/time/minuteClock";
import { useMyAccount } from "../basics/account/myAccount";
import { useBusyIds } from "../basics/busy";
import { matches } from "../basics/friendFilters";
import { AddFriendButton } from "./AddFriendButton";
import type { FriendActions } from "./FriendActions";
import { PersonRow } from "./PersonRow";

interface Props {
  lists: FriendLists;
  search: string;
  actions: FriendActions;
}

/**
 * Shows incoming requests above sent ones. The hooks all run before the first early return, as
 * React needs them in the same order on each render.
 */
export function Requests({ lists, search, actions }: Props) {
  const restricted = useMyAccount((account) => account.restricted);
  const busy = useBusyIds();
  // The result isn't used; the call is there to redraw the rows when the time zone changes, since
  // shortDate is given nothing but the moment.
  useTimeZone();
  // Counts the full lists, before the search, to tell having no requests from having none that
  // match. With two incoming and one sent, a search for "x" passes this check with 3 and stops at
  // the next one with 0.
  if (lists.incoming.length + lists.outgoing.length === 0) {
    return (
      <EmptyPage
        title="No friend requests"
        text="Requests you send and receive will show up here."
        action={!restricted && <AddFriendButton onAdd={actions.onAdd} />}
      />
    );
  }

  // The lists come trimmed of nobody: each keeps its order, and the search applies to both
  // directions alike.
  const incoming = lists.incoming.filter((person) => matches(person, search));
  const outgoing = lists.outgoing.filter((person) => matches(person, search));
  if (incoming.length + outgoing.length === 0) {
    return <NoMatchLine text={`No requests match “${search}”.`} />;
  }

  const { onViewProfile } = actions;
  // Declining a request and cancelling one are the same action on the person's id; only the label
  // differs. It is disabled while that id is busy, which leaves the other rows usable. A
  // restricted account keeps this button and loses just Accept.
  const removal = (id: string, label: string) => (
    <Button small look="quiet" disabled={busy.has(id)} onClick={() => actions.onRemoveRequest(id)}>
      {label}
    </Button>
  );
  return (
    <>
      <ListSection name="Requests for you" items={incoming}>
        {(person) => (
          <PersonRow
            key={person.id}
            person={person}
            sub={`Sent ${shortDate(person.since)}`}
            onViewProfile={onViewProfile}
          >
            {!restricted && (
              <Button
                small
                disabled={busy.has(person.id)}
                onClick={() => actions.onAccept(person.id)}
              >
                Accept
              </Button>
            )}
            {removal(person.id, "Decline")}
          </PersonRow>
        )}
      </ListSection>
      <ListSection name="Sent" items={outgoing}>
        {(person) => (
          <PersonRow
            key={person.id}
            person={person}
            sub={`You sent a request ${shortDate(person.since)}`}
            onViewProfile={onViewProfile}
          >
            {removal(person.id, "Cancel request")}
          </PersonRow>
        )}
      </ListSection>
    </>
  );
}

/**
 * Follows the same steps as Requests: the empty list first, then the search, then the rows. It
 * doesn't look at the restriction, so a restricted account can unblock as well.
 */
export function Blocked({ lists, search, actions }: Props) {
  const busy = useBusyIds();
  // Called for the redraw alone, as in Requests, because each row shows a date.
  useTimeZone();
  if (lists.blocked.length === 0) {
    return (
      <EmptyPage
        title="No one blocked"
        text="People you block can't find you or send you requests."
      />
    );
  }
  // Zero here means that the search left nobody, since an empty list has already returned above.
  const blocked = lists.blocked.filter((person) => matches(person, search));
  if (blocked.length === 0) return <NoMatchLine text={`No one matches “${search}”.`} />;
  return (
    <ListSection name="Blocked" items={blocked}>
      {(person) => (
        <PersonRow
          key={person.id}
          person={person}
          sub={`Blocked ${shortDate(person.since)}`}
          onViewProfile={actions.onViewProfile}
        >
          <Button
            small
            look="quiet"
            disabled={busy.has(person.id)}
            onClick={() => actions.onUnblock(person.id)}
          >
            Unblock
          </Button>
        </PersonRow>
      )}
    </ListSection>
  );
}
