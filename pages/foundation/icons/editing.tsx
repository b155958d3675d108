/*
 * Draws the icons for writing, searching, files and getting about. All but the chevron are fixed
 * outlines with their own defaults; the chevron picks its path by direction and renders the frame
 * itself. The coordinates are in a 24 unit box, so a stroke looks thinner as the icon gets
 * smaller: 2 units at 18 pixels are 1.5 pixels wide.
 */
import { IconFrame, type IconProps, icon } from "./IconFrame";

export const SearchIcon = icon(
  <>
    <circle cx="10.75" cy="10.75" r="6.75" />
    <path d="m15.75 15.75 4.75 4.75" />
  </>,
  { size: 18, strokeWidth: 2 },
);

export const PlusIcon = icon(<path d="M12 5v14M5 12h14" />, { size: 18, strokeWidth: 2 });

export const CloseIcon = icon(<path d="m6 6 12 12M18 6 6 18" />, { size: 18, strokeWidth: 2.2 });

/**
 * After `z` the pen is back at the tip (20.5, 3.5), so the last stroke draws the fold from there
 * to the notch at (10.7, 13.3).
 */
export const SendIcon = icon(<path d="M20.5 3.5 14.5 21l-3.8-7.7L3 9.5zm0 0-9.8 9.8" />, {
  strokeWidth: 2.2,
});

export const PencilIcon = icon(
  <path d="m4 20 1-4.8L15.7 4.5a2.1 2.1 0 0 1 3 0l.8.8a2.1 2.1 0 0 1 0 3L8.8 19zM14 6.5l3.5 3.5" />,
  { strokeWidth: 2 },
);

/**
 * The body is left open between x = 8 and 11.6; the ground line along y = 20 closes it.
 */
export const EraserIcon = icon(
  <path d="m8 20-3.9-3.9a2 2 0 0 1 0-2.8l8.7-8.7a2 2 0 0 1 2.8 0l4.3 4.3a2 2 0 0 1 0 2.8L11.6 20M8 20h12.5M8.2 9.2l7.1 7.1" />,
  { strokeWidth: 1.9 },
);

export const TrashIcon = icon(
  <path d="M4 6.5h16m-11 0v-2a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v2m3 0-.7 12.1a2 2 0 0 1-2 1.9H8.7a2 2 0 0 1-2-1.9L6 6.5M10 11v5m4-5v5" />,
  { size: 18, strokeWidth: 1.9 },
);

export const CalendarIcon = icon(
  <>
    <rect x="3.5" y="5" width="17" height="15.5" rx="3" />
    <path d="M3.5 10.25h17M8 3v4m8-4v4" />
  </>,
);

/**
 * `z` returns to (13.5, 3), where the folded corner starts; moving the first point moves the fold
 * as well.
 */
export const FileIcon = icon(
  <path d="M13.5 3h-6A2.5 2.5 0 0 0 5 5.5v13A2.5 2.5 0 0 0 7.5 21h9a2.5 2.5 0 0 0 2.5-2.5v-10zm0 0v4A1.5 1.5 0 0 0 15 8.5h4" />,
);

export const PhotoIcon = icon(
  <>
    <rect x="3" y="4" width="18" height="16" rx="3" />
    <circle cx="8.5" cy="9.5" r="1.6" />
    <path d="m6.5 20 7.8-7.8a1.7 1.7 0 0 1 2.4 0L21 16.5" />
  </>,
);

/**
 * Without defaults of its own, it takes the frame's size of 20 and stroke of 1.8.
 */
export const DownloadIcon = icon(<path d="M12 4v11m-4.5-4.5L12 15l4.5-4.5M5 20h14" />);

export const LinkIcon = icon(
  <path d="M10 14a4 4 0 0 0 5.7 0l3.3-3.3A4 4 0 0 0 13.3 5l-1 1M14 10a4 4 0 0 0-5.7 0L5 13.3a4 4 0 0 0 5.7 5.7l1-1" />,
  { size: 14, strokeWidth: 2 },
);

/** Hollow; the button fills it while it is pressed. */
export const StarIcon = icon(
  <path d="m12 3.6 2.6 5.3 5.8.8-4.2 4.1 1 5.8-5.2-2.7-5.2 2.7 1-5.8-4.2-4.1 5.8-.8z" />,
);

export const ClockIcon = icon(
  <>
    <circle cx="12" cy="12" r="8.75" />
    <path d="M12 7.5V12l3 2" />
  </>,
);

export const ArrowUpIcon = icon(<path d="M12 19.5v-15m-6 6 6-6 6 6" />, { strokeWidth: 2 });

export const ArrowDownIcon = icon(<path d="M12 4.5v15m-6-6 6 6 6-6" />, { strokeWidth: 2 });

/**
 * "right" is left out on purpose of the lookup: a missing key gives undefined, and the fallback
 * path points right. A Map also finds no inherited names, as a plain object would for
 * "constructor".
 */
const CHEVRONS = new Map([
  ["left", "m14.5 6-6 6 6 6"],
  ["up", "m6 14.5 6-6 6 6"],
  ["down", "m6 9.5 6 6 6-6"],
]);

/** Points right, unless `direction` is "left", "up" or "down". */
export const ChevronIcon = ({
  direction = "right",
  size,
  strokeWidth,
}: IconProps & { direction?: string }) => (
  <IconFrame size={size} strokeWidth={strokeWidth}>
    <path d={CHEVRONS.get(direction) ?? "m9.5 6 6 6-6 6"} />
  </IconFrame>
);

/** It leads to what comes from outside. */
export const LinkOutIcon = icon(
  <path d="M19 13v6a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2h6m-1 9L21 3m-6 0h6v6" />,
  { size: 18, strokeWidth: 2 },
);
