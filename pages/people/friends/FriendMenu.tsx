import type { User } from "../../../bridge/records/User";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { PhoneIcon, VideoIcon } from "../../foundation/icons/calls";
import {
  BellIcon,
  BellOffIcon,
  BlockIcon,
  ProfileIcon,
  RemoveFriendIcon,
} from "../../foundation/icons/people";
import { Menu, MenuSeparator } from "../../foundation/menus/Menu";
import { MenuItem } from "../../foundation/menus/MenuItem";
import { useMyAccount } from "../basics/account/myAccount";
import { setLiveAlertsMuted, useFriendsLive } from "../basics/friendsLive";
import type { FriendActions } from "./FriendActions";

interface Props {
  person: User;
  live: boolean;
  actions: FriendActions;
  at: Element;
  onClose: () => void;
}

export function FriendMenu({ person, live, actions, at, onClose }: Props) {
  const { id, displayName } = person;
  const { onViewProfile, onCall, onBlock, onRemove } = actions;
  const restricted = useMyAccount((account) => account.restricted);
  const muted = useFriendsLive((state) => state.muted.has(id));
  const hasAlerts = live || muted;
  const Bell = muted ? BellIcon : BellOffIcon;

  return (
    <Menu at={at} align="end" label={displayName} onClose={onClose}>
      {onViewProfile && (
        <MenuItem
          icon={<ProfileIcon size={18} />}
          onClose={onClose}
          onClick={() => onViewProfile(person)}
        >
          View profile
        </MenuItem>
      )}
      {onCall && (
        <>
          <MenuItem
            icon={<PhoneIcon size={18} />}
            onClose={onClose}
            onClick={() => onCall(id, false)}
          >
            Voice call
          </MenuItem>
          <MenuItem
            icon={<VideoIcon size={18} />}
            onClose={onClose}
            onClick={() => onCall(id, true)}
          >
            Video call
          </MenuItem>
        </>
      )}
      {hasAlerts && (
        <MenuItem
          icon={<Bell size={18} />}
          onClose={onClose}
          onClick={() => setLiveAlertsMuted(id, !muted)}
        >
          <EmojiText text={`${muted ? "Unmute" : "Mute"} ${displayName}'s live alerts`} />
        </MenuItem>
      )}
      {(onViewProfile || onCall || hasAlerts) && <MenuSeparator />}
      <MenuItem
        danger
        icon={<BlockIcon size={18} />}
        onClose={onClose}
        onClick={() => onBlock(person)}
      >
        Block
      </MenuItem>
      {!restricted && (
        <MenuItem
          danger
          icon={<RemoveFriendIcon size={18} />}
          onClose={onClose}
          onClick={() => onRemove(person)}
        >
          Remove friend
        </MenuItem>
      )}
    </Menu>
  );
}
