/*
 * Draws the icons for people, messages, notices and settings. Outlines go through `icon` and solid
 * shapes through `filledIcon` or `FilledFrame`, which take a size but no stroke width. The person,
 * the bubble and the bell are shared constants, so an edit to one reaches each icon that uses it.
 */
import { FilledFrame, filledIcon, icon, STRIKE } from "./IconFrame";

/**
 * Ends at x = 15.5 and leaves the right side free for what an icon adds: a second person, a plus
 * or a minus.
 */
const PERSON_AT_LEFT = (
  <>
    <circle cx="9" cy="8" r="3.75" />
    <path d="M2.5 20c.4-3.3 2.9-5 6.5-5s6.1 1.7 6.5 5" />
  </>
);

const BUBBLE = (
  <path d="M12.25 3.25a8.5 8.5 0 1 1-3.9 16.05L3.5 20.5l1.2-4.85a8.5 8.5 0 0 1 7.55-12.4z" />
);

const BELL = (
  <path d="M6 9.5a6 6 0 0 1 12 0c0 4 .9 5.9 2 7.5H4c1.1-1.6 2-3.5 2-7.5zM10 20.5a3 3 0 0 0 4 0" />
);

export const ProfileIcon = icon(
  <>
    <circle cx="12" cy="8" r="4" />
    <path d="M4.5 20.5c.5-3.6 3.4-5.5 7.5-5.5s7 1.9 7.5 5.5" />
  </>,
);

export const FriendsIcon = icon(
  <>
    {PERSON_AT_LEFT}
    <path d="M16.5 6.1a3 3 0 0 1 0 5.8M18.2 15.4c1.9.7 3 2.2 3.3 4.6" />
  </>,
  { strokeWidth: 2 },
);

export const AddFriendIcon = icon(
  <>
    {PERSON_AT_LEFT}
    <path d="M19 8v6m-3-3h6" />
  </>,
  { size: 18, strokeWidth: 2.2 },
);

/**
 * The bar lies at y = 11, the height of the plus sign's bar in `AddFriendIcon`.
 */
export const RemoveFriendIcon = icon(
  <>
    {PERSON_AT_LEFT}
    <path d="M16.5 11H22" />
  </>,
  { size: 18, strokeWidth: 1.9 },
);

export const GroupIcon = icon(
  <>
    <circle cx="12" cy="8.5" r="3.25" />
    <path d="M6.5 19.5c.3-3 2.4-4.5 5.5-4.5s5.2 1.5 5.5 4.5M5.5 7.2a2.3 2.3 0 0 0 0 4.4M4.5 14.8c-1.6.5-2.5 1.6-2.7 3.2M18.5 7.2a2.3 2.3 0 0 1 0 4.4M19.5 14.8c1.6.5 2.5 1.6 2.7 3.2" />
  </>,
  { strokeWidth: 2 },
);

/**
 * Has no default size, so a caller must give one.
 */
export const GroupBadgeIcon = ({ size }: { size: number }) => (
  <FilledFrame size={size}>
    <circle cx="12" cy="8" r="3.7" />
    <circle cx="4.4" cy="9.4" r="2.5" />
    <circle cx="19.6" cy="9.4" r="2.5" />
    <path d="M12 13.2c3.6 0 6 2.2 6 5.3a1 1 0 0 1-1 1H7a1 1 0 0 1-1-1c0-3.1 2.4-5.3 6-5.3zM6.2 13.6A7.5 7.5 0 0 0 4.5 18H1.4a.9.9 0 0 1-.9-.9c0-2.7 2.7-4.4 5.7-3.5zM17.8 13.6a7.5 7.5 0 0 1 1.7 4.4h3.1a.9.9 0 0 0 .9-.9c0-2.7-2.7-4.4-5.7-3.5z" />
  </FilledFrame>
);

/**
 * The line ends about 8.9 units from the centre, on the ring of radius 9. `STRIKE` reaches about
 * 12 units and would stick out.
 */
export const BlockIcon = icon(
  <>
    <circle cx="12" cy="12" r="9" />
    <path d="m5.7 5.7 12.6 12.6" />
  </>,
  { size: 18, strokeWidth: 1.9 },
);

export const ChatIcon = icon(BUBBLE, { size: 19, strokeWidth: 1.9 });

/**
 * The same bubble as `ChatIcon` with other defaults: 2 units at 16 pixels give a line of 1.33
 * pixels, against 1.5 there.
 */
export const MessageBubbleIcon = icon(BUBBLE, { size: 16, strokeWidth: 2 });

export const BellIcon = icon(BELL, { strokeWidth: 2 });

/**
 * Redraws the bell with gaps along the strike instead of using `BELL`, whose closed outline would
 * run into the line.
 */
export const BellOffIcon = icon(
  <>
    <path d="M9.3 4.1A6 6 0 0 1 18 9.5c0 1.3.1 2.4.3 3.3M17 17H4c1.1-1.6 2-3.5 2-7.5 0-.9.2-1.8.6-2.7M10 20.5a3 3 0 0 0 4 0" />
    {STRIKE}
  </>,
  { strokeWidth: 2 },
);

export const FlagIcon = icon(<path d="M5.5 21V3.5m0 1h14l-3.5 4.75L19.5 14h-14" />, {
  strokeWidth: 2,
});

export const LeaveIcon = icon(
  <path d="M10 4H6.5A2.5 2.5 0 0 0 4 6.5v11A2.5 2.5 0 0 0 6.5 20H10M9 12h11m-4.5-4.5L20 12l-4.5 4.5" />,
  { strokeWidth: 2 },
);

/**
 * `LeaveIcon` mirrored: each x becomes 24 - x, so the arrow's tip goes from 20 to 4.
 */
export const LogOutIcon = icon(
  <path d="M14 4h3.5A2.5 2.5 0 0 1 20 6.5v11a2.5 2.5 0 0 1-2.5 2.5H14M15 12H4m4.5-4.5L4 12l4.5 4.5" />,
  { size: 18, strokeWidth: 1.9 },
);

/**
 * Eight teeth around the centre, reaching from 2.6 to 21.4 both ways. The circle is the hole in
 * the middle.
 */
export const SettingsIcon = icon(
  <>
    <path d="M10.16 5.14 10.60 2.60 13.40 2.60 13.84 5.14 15.55 5.85 17.65 4.36 19.64 6.35 18.15 8.45 18.86 10.16 21.40 10.60 21.40 13.40 18.86 13.84 18.15 15.55 19.64 17.65 17.65 19.64 15.55 18.15 13.84 18.86 13.40 21.40 10.60 21.40 10.16 18.86 8.45 18.15 6.35 19.64 4.36 17.65 5.85 15.55 5.14 13.84 2.60 13.40 2.60 10.60 5.14 10.16 5.85 8.45 4.36 6.35 6.35 4.36 8.45 5.85 10.16 5.14z" />
    <circle cx="12" cy="12" r="2.9" />
  </>,
);

export const MoreIcon = filledIcon(
  <>
    <circle cx="5" cy="12" r="1.9" />
    <circle cx="12" cy="12" r="1.9" />
    <circle cx="19" cy="12" r="1.9" />
  </>,
  19,
);

/**
 * Two columns and three rows, with 6.5 units between neighbours both ways.
 */
export const GripIcon = filledIcon(
  <>
    <circle cx="8.75" cy="5.5" r="1.8" />
    <circle cx="15.25" cy="5.5" r="1.8" />
    <circle cx="8.75" cy="12" r="1.8" />
    <circle cx="15.25" cy="12" r="1.8" />
    <circle cx="8.75" cy="18.5" r="1.8" />
    <circle cx="15.25" cy="18.5" r="1.8" />
  </>,
  16,
);
