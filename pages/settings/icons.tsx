/*
 * Defines line icons for the settings pages, each as shapes handed to `icon`. All coordinates lie
 * between 3 and 21 on both axes, which keeps the icons alike in size.
 */
import { icon } from "../foundation/icons/IconFrame";

/**
 * The lines break where the knobs sit: the top knob spans 15.25 ± 2.25, so its line stops at 13
 * and goes on at 17.5. Move a knob and its line has to follow.
 */
export const GeneralIcon = icon(
  <>
    <path d="M4 6.5h9M17.5 6.5H20M4 12h2.5M11 12h9M4 17.5h9M17.5 17.5H20" />
    <circle cx="15.25" cy="6.5" r="2.25" />
    <circle cx="8.75" cy="12" r="2.25" />
    <circle cx="15.25" cy="17.5" r="2.25" />
  </>,
);

/**
 * The shoulders run from 5.75 to 12.25, centred below the head at 9.
 */
export const ProfileNavIcon = icon(
  <>
    <rect x="3.5" y="4.5" width="17" height="15" rx="3" />
    <circle cx="9" cy="10.25" r="2" />
    <path d="M5.75 16c.4-1.7 1.6-2.6 3.25-2.6s2.85.9 3.25 2.6M15 10h2.75M15 13.5h2.75" />
  </>,
);

export const OverlayIcon = icon(
  <>
    <rect x="3" y="4.5" width="18" height="13" rx="2.5" />
    <rect x="12.25" y="8" width="5.75" height="4.25" rx="1.25" />
    <path d="M9 20.5h6" />
  </>,
);

/**
 * The plus fills the fourth corner, 6.5 wide and high like the squares.
 */
export const AppsIcon = icon(
  <>
    <rect x="4" y="4" width="6.5" height="6.5" rx="1.75" />
    <rect x="4" y="13.5" width="6.5" height="6.5" rx="1.75" />
    <rect x="13.5" y="13.5" width="6.5" height="6.5" rx="1.75" />
    <path d="M16.75 4v6.5M13.5 7.25H20" />
  </>,
);

export const AboutIcon = icon(
  <>
    <circle cx="12" cy="12" r="8.5" />
    <path d="M12 11.25v4.75M12 7.75v.1" />
  </>,
);

/**
 * The shackle is 8 wide, hence the arc's radius of 4, and its legs end at 10.5, the top of the
 * body.
 */
export const LockIcon = icon(
  <>
    <rect x="4.5" y="10.5" width="15" height="10" rx="2.75" />
    <path d="M8 10.5V7.75a4 4 0 0 1 8 0v2.75M12 14.5v2" />
  </>,
);

/** A link that opens outside the app. */
export const OutsideIcon = icon(
  <path d="M14.5 4.5h5v5M19 5l-8 8M10 5.5H7a2.5 2.5 0 0 0-2.5 2.5v9A2.5 2.5 0 0 0 7 19.5h9a2.5 2.5 0 0 0 2.5-2.5v-3" />,
);
