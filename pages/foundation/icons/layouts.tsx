/*
 * Draws the icons for arranging and resizing a view. Shapes that come in pairs, such as the two
 * fullscreen icons, share stroke weight and size, so swapping one for the other does not shift a
 * button.
 */
import { icon } from "./IconFrame";

export const SideBySideIcon = icon(
  <>
    <rect x="3" y="4.5" width="7.25" height="15" rx="2" />
    <rect x="13.75" y="4.5" width="7.25" height="15" rx="2" />
  </>,
);

export const FullFrameIcon = icon(
  <>
    <rect x="2.5" y="4.5" width="19" height="15" rx="3" />
    <rect x="12" y="11.5" width="6" height="4.5" rx="1" />
  </>,
);

/**
 * The tiles leave a gap of 3.5 units both ways, from 10.25 to 13.75, the same as between the panes
 * of `SideBySideIcon`.
 */
export const GridIcon = icon(
  <>
    <rect x="3.5" y="3.5" width="6.75" height="6.75" rx="1.8" />
    <rect x="13.75" y="3.5" width="6.75" height="6.75" rx="1.8" />
    <rect x="3.5" y="13.75" width="6.75" height="6.75" rx="1.8" />
    <rect x="13.75" y="13.75" width="6.75" height="6.75" rx="1.8" />
  </>,
);

export const FullscreenIcon = icon(
  <path d="M4 9V6a2 2 0 0 1 2-2h3m6 0h3a2 2 0 0 1 2 2v3m0 6v3a2 2 0 0 1-2 2h-3m-6 0H6a2 2 0 0 1-2-2v-3" />,
  { strokeWidth: 2 },
);

export const ExitFullscreenIcon = icon(
  <path d="M4 9h3a2 2 0 0 0 2-2V4m6 0v3a2 2 0 0 0 2 2h3m0 6h-3a2 2 0 0 0-2 2v3m-6 0v-3a2 2 0 0 0-2-2H4" />,
  { strokeWidth: 2 },
);

export const ExpandIcon = icon(<path d="M14 4h6v6m0-6-6 6M10 20H4v-6m0 6 6-6" />, {
  strokeWidth: 2,
});

/**
 * Here the corners of the arrows sit at the inner ends of the lines, so they point to the middle.
 */
export const ShrinkIcon = icon(
  <path d="M14 4.5V10h5.5M14 10l6.5-6.5M10 19.5V14H4.5m5.5 0-6.5 6.5" />,
  { strokeWidth: 2 },
);

export const MinimizeIcon = icon(<path d="M5 12h14" />, { strokeWidth: 2 });
