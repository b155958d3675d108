/*
 * Draws the icons for playing and watching video, and holds the monitor that the call icons build
 * on. Moving its screen would put their arrows and crosses off centre.
 */
import { filledIcon, icon } from "./IconFrame";

export const MONITOR = (
  <>
    <rect x="2.5" y="3.75" width="19" height="13" rx="2.5" />
    <path d="M12 16.75v3.75m-4 0h8" />
  </>
);

const TURN_BACK = <path d="M3.6 14.2a8.7 8.7 0 1 0 1-6.5M4 3.5v4.3h4.3" />;

/**
 * Text inherits the frame's settings, so it needs a fill to be solid and no stroke, which would
 * thicken the digits.
 */
const TEN = (
  <text
    x="12"
    y="15.2"
    textAnchor="middle"
    fontSize="7.5"
    fontWeight="700"
    fill="currentColor"
    stroke="none"
  >
    10
  </text>
);

export const WatchIcon = icon(
  <>
    {MONITOR}
    <path
      d="M9.75 7.7a.6.6 0 0 1 .9-.5l4.3 2.55a.6.6 0 0 1 0 1l-4.3 2.55a.6.6 0 0 1-.9-.5z"
      fill="currentColor"
      stroke="none"
    />
  </>,
);

export const MediaPlayIcon = filledIcon(
  <path d="M7 5.7a1.5 1.5 0 0 1 2.3-1.3l10.2 6.3a1.5 1.5 0 0 1 0 2.6L9.3 19.6A1.5 1.5 0 0 1 7 18.3z" />,
  20,
);

export const MediaPauseIcon = filledIcon(
  <>
    <rect x="5.75" y="4.5" width="4.5" height="15" rx="1.5" />
    <rect x="13.75" y="4.5" width="4.5" height="15" rx="1.5" />
  </>,
  20,
);

export const MediaStopIcon = filledIcon(
  <rect x="4.75" y="4.75" width="14.5" height="14.5" rx="3" />,
  20,
);

export const BackTenIcon = icon(
  <>
    {TURN_BACK}
    {TEN}
  </>,
);

/**
 * The matrix maps x to 24 - x, so 3.6 becomes 20.4 and the arrow turns the other way. The digits
 * stay outside the group, or they would be mirrored too.
 */
export const ForwardTenIcon = icon(
  <>
    <g transform="matrix(-1 0 0 1 24 0)">{TURN_BACK}</g>
    {TEN}
  </>,
);

export const SwapVideoIcon = icon(
  <>
    <path d="M3.5 6h16m-16 5.5h10M3.5 17h7" />
    <path d="M16 14.25v5.5L20.5 17z" fill="currentColor" />
  </>,
);
