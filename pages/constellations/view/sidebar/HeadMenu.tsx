import type { ComponentType } from "react";
import { ListPinIcon } from "../../../chat/basics/ListPinIcon";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CalendarIcon, PlusIcon } from "../../../foundation/icons/editing";
import { CheckIcon, EyeIcon } from "../../../foundation/icons/forms";
import type { IconProps } from "../../../foundation/icons/IconFrame";
import {
  AddFriendIcon,
  BellIcon,
  FriendsIcon,
  LeaveIcon,
  ProfileIcon,
} from "../../../foundation/icons/people";
import { Menu, MenuSeparator } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { markRead, pinToFront } from "../../basics/cardChanges";
import { LEVEL_NAMES } from "../../basics/notify";
import { can, canOpenSettings, isTimedOut } from "../../basics/rights";
import { constellationSlots } from "../../basics/slots";
import { openPlanning } from "../events/planning";
import { useConstellation, useHere } from "../here";
import { SlidersIcon } from "./icons";

export type HeadDialog = "notifications" | "answers" | "roles" | "leave";

interface Props {
  at: Element;
  onClose: () => void;
  onOpen: (dialog: HeadDialog) => void;
}

/** What I can do with a constellation. What leads nowhere yet is left out. */
export function HeadMenu({ at, onClose, onOpen }: Props) {
  const { constellationId, actions } = useHere();
  const { onSettings, onInvite } = actions;
  const detail = useConstellation((detail) => detail);
  const { name, me, roles, watch, pendingRequests, onboarding } = detail;
  const { NotifySettings, YourAnswers } = constellationSlots;

  const entry = (Icon: ComponentType<IconProps>, onClick: () => void) => ({
    icon: <Icon size={18} />,
    onClose,
    onClick,
  });

  return (
    <Menu at={at} align="end" width={248} label={`${name} options`} onClose={onClose}>
      {onSettings && canOpenSettings(detail) && (
        <MenuItem {...entry(SlidersIcon, () => onSettings(constellationId, "overview"))}>
          Constellation settings
        </MenuItem>
      )}
      {onInvite && can(detail, "invite") && (
        <MenuItem {...entry(AddFriendIcon, () => onInvite(constellationId))}>
          Invite people
        </MenuItem>
      )}
      {NotifySettings && (
        <MenuItem {...entry(BellIcon, () => onOpen("notifications"))} hint={LEVEL_NAMES[me.notify]}>
          <EmojiText text={`Notifications for ${name}`} />
        </MenuItem>
      )}
      {can(detail, "events") && !isTimedOut(me) && (
        <MenuItem {...entry(CalendarIcon, () => openPlanning(null))}>Plan an event</MenuItem>
      )}
      {onSettings && watch && (
        <MenuItem {...entry(EyeIcon, () => onSettings(constellationId, "watch"))}>
          Night watch{watch.open > 0 && ` · ${watch.open}`}
        </MenuItem>
      )}
      {onSettings && pendingRequests > 0 && (
        <MenuItem {...entry(FriendsIcon, () => onSettings(constellationId, "members"))}>
          Join requests ({pendingRequests})
        </MenuItem>
      )}
      {onSettings && can(detail, "manageNebulas") && (
        <MenuItem {...entry(PlusIcon, () => onSettings(constellationId, "nebulas"))}>
          Create a nebula
        </MenuItem>
      )}
      <MenuItem {...entry(ListPinIcon, () => void pinToFront(constellationId, !me.sidebarPinned))}>
        {me.sidebarPinned ? "Unpin from sidebar" : "Pin to sidebar"}
      </MenuItem>
      <MenuItem {...entry(CheckIcon, () => void markRead(constellationId))}>
        Mark everything read
      </MenuItem>
      {YourAnswers && onboarding?.enabled && (
        <MenuItem {...entry(ProfileIcon, () => onOpen("answers"))}>Your answers & nebulas</MenuItem>
      )}
      {!onboarding?.enabled && roles.some(({ selfAssign }) => selfAssign) && (
        <MenuItem {...entry(ProfileIcon, () => onOpen("roles"))}>Your roles</MenuItem>
      )}
      {!me.owner && (
        <>
          <MenuSeparator />
          <MenuItem danger {...entry(LeaveIcon, () => onOpen("leave"))}>
            <EmojiText text={`Leave ${name}`} />
          </MenuItem>
        </>
      )}
    </Menu>
  );
}
