/*
 * Lists what the current member can do with the constellation, leaving out entries that their
 * rights or the constellation's state do not allow. Each entry either opens a page of the
 * settings, opens the planning of an event, changes something at once, such as the pin, or asks
 * for a dialog through onOpen. The dialogs are drawn by ConstellationHead, not in here.
 */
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
import { useConstellation, useHere } from "../../basics/here";
import { markRead, pinToFront } from "../../basics/lists/cardChanges";
import { LEVEL_NAMES } from "../../basics/lists/notify";
import { can, canOpenSettings, isTimedOut } from "../../basics/rights";
import { openSettings } from "../../basics/settings";
import { constellationSlots } from "../../basics/slots";
import { openPlanning } from "../events/planning";
import { SlidersIcon } from "./icons";

/**
 * Each name has a branch in ConstellationHead that draws it; a new one without a branch would
 * close the menu and show nothing.
 */
export type HeadDialog = "notifications" | "answers" | "roles" | "leave";

interface Props {
  at: Element;
  onClose: () => void;
  onOpen: (dialog: HeadDialog) => void;
}

/** What I can do with a constellation. */
export function HeadMenu({ at, onClose, onOpen }: Props) {
  const { constellationId } = useHere();
  // Taken whole, because can and canOpenSettings judge by the full detail.
  const detail = useConstellation((detail) => detail);
  // These decide several entries. watch may be missing, which hides the night watch; with 3 open
  // it reads "Night watch · 3". Answers and roles never stand together: enabled onboarding leads
  // to the answers, and otherwise roles show if at least one can be self-assigned. Whoever has
  // me.owner set gets no way to leave.
  const { name, me, roles, watch, pendingRequests, onboarding } = detail;
  // An entry whose dialog comes from a slot is left out while that slot is empty, as
  // ConstellationHead would have nothing to draw for it.
  const { NotifySettings, YourAnswers } = constellationSlots;

  // The props that the entries share. Passing onClose in each of them is what ties a press to the
  // closing of the menu; the label and any hint are added where it is spread.
  const entry = (Icon: ComponentType<IconProps>, onClick: () => void) => ({
    icon: <Icon size={18} />,
    onClose,
    onClick,
  });

  return (
    <Menu at={at} align="end" width={248} label={`${name} options`} onClose={onClose}>
      {canOpenSettings(detail) && (
        <MenuItem {...entry(SlidersIcon, () => openSettings(constellationId, "overview"))}>
          Constellation settings
        </MenuItem>
      )}
      {can(detail, "invite") && (
        <MenuItem {...entry(AddFriendIcon, () => openSettings(constellationId, "invites"))}>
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
      {watch && (
        <MenuItem {...entry(EyeIcon, () => openSettings(constellationId, "watch"))}>
          Night watch{watch.open > 0 && ` · ${watch.open}`}
        </MenuItem>
      )}
      {pendingRequests > 0 && (
        <MenuItem {...entry(FriendsIcon, () => openSettings(constellationId, "members"))}>
          Join requests ({pendingRequests})
        </MenuItem>
      )}
      {can(detail, "manageNebulas") && (
        <MenuItem {...entry(PlusIcon, () => openSettings(constellationId, "nebulas"))}>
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
