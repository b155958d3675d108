/*
 * Puts together somebody else's card from several live sources: the profile, the friend list,
 * presence, a running stream and one's own account. Being friends decides on the presence, the
 * message and call buttons and "Remove"; a restricted account loses "Remove" and the way into
 * constellations. Blocking is offered in every case. The choices go out through `actions`, with
 * `person` as it was passed in.
 */
import type { User } from "../../../bridge/records/User";
import { LinkIcon } from "../../foundation/icons/editing";
import { BlockIcon, FlagIcon, RemoveFriendIcon } from "../../foundation/icons/people";
import { useMyAccount } from "../basics/account/myAccount";
import { useFriends } from "../basics/friends";
import { useFriendLive } from "../basics/friendsLive";
import { LiveMark } from "../basics/LiveMark";
import { usePresenceOf } from "../basics/presence";
import { Card } from "./Card";
import { FriendButtons } from "./FriendButtons";
import { NicknameRow } from "./nickname/NicknameRow";
import type { ProfileActions } from "./ProfileActions";
import styles from "./Side.module.css";
import { Stream } from "./Stream";
import { useProfile } from "./useProfile";

/**
 * The slash at the end is part of the check: without it, a longer host name that merely starts the
 * same way would match too.
 */
const STEAM = "https://steamcommunity.com/";

interface Props {
  person: User;
  actions: ProfileActions;
  onClose: () => void;
}

/** Somebody else's profile, with what one can do together. */
export function ProfileCard({ person, actions, onClose }: Props) {
  const { onRemove, onBlock, onReport } = actions;
  const { profile, problem, awaited, ready } = useProfile(person, { onGone: onClose });
  // Undefined for anybody who isn't a friend. It is read from the friend list, so the card changes
  // when that entry does.
  const friend = useFriends(({ friendsById }) => friendsById.get(person.id));
  const restricted = useMyAccount((account) => account.restricted);
  // The separate presence wins, and the one that came with the profile fills in when there is
  // none. Either is passed on for friends only.
  const presence = usePresenceOf(person.id) ?? profile.presence;
  const stream = useFriendLive(person.id);
  // Has to stay below the hooks, which must run in the same order on every render.
  if (!ready) return null;

  // With a `realName`, `displayName` counts as the nickname: "Bee" and "Robin" give the row the
  // nickname "Bee" and the placeholder "Robin". Without one, the nickname is null and "Bee" is the
  // placeholder.
  const { displayName, realName, steamUrl } = profile;
  return (
    <Card
      profile={profile}
      presence={friend ? presence : null}
      problem={problem}
      awaited={awaited}
      onClose={onClose}
      onViewPerson={actions.onViewPerson}
      onOpenConstellation={restricted ? undefined : actions.onOpenConstellation}
      mark={stream && <LiveMark title={stream.title} />}
      news={
        <>
          {stream && <Stream stream={stream} />}
          <NicknameRow
            userId={person.id}
            nickname={realName ? displayName : null}
            placeholder={realName || displayName}
          />
        </>
      }
      buttons={friend && <FriendButtons friend={friend} name={displayName} actions={actions} />}
      foot={
        <>
          <div className={styles.pair}>
            {friend && !restricted && (
              <button type="button" className={styles.entry} onClick={() => onRemove(person)}>
                <RemoveFriendIcon />
                Remove
              </button>
            )}
            <button type="button" className={styles.danger} onClick={() => onBlock(person)}>
              <BlockIcon />
              Block
            </button>
          </div>
          {onReport && (
            <button type="button" className={styles.entry} onClick={() => onReport(person)}>
              <FlagIcon size={18} />
              Report @{person.username}
            </button>
          )}
        </>
      }
      links={
        steamUrl?.startsWith(STEAM) && (
          <a href={steamUrl} target="_blank" rel="noreferrer" className={styles.entry}>
            <LinkIcon size={18} />
            Steam profile
          </a>
        )
      }
    />
  );
}
