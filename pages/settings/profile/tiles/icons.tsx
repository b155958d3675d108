/*
 * Draws the icons that the chooser shows for four kinds of tile; the one for games comes from the
 * shared icons.
 */
import { icon } from "../../../foundation/icons/IconFrame";

/**
 * The lines between the four circles set their own stroke width, apart from the circles.
 */
export const StarsIcon = icon(
  <>
    <path d="m7.2 8 5.1 2.2m2.6 1.7 2.3 4.3M6 9.9l1.5 5.6m2 .7 6.8 1.2" strokeWidth="1.4" />
    <circle cx="5.5" cy="7.3" r="1.9" />
    <circle cx="13.8" cy="10.7" r="1.6" />
    <circle cx="18" cy="17.7" r="1.9" />
    <circle cx="7.9" cy="16.4" r="1.3" />
  </>,
);

export const NoteIcon = icon(
  <path d="M19.5 14V6.5a2 2 0 0 0-2-2h-11a2 2 0 0 0-2 2v11a2 2 0 0 0 2 2H14zm0 0H16a2 2 0 0 0-2 2v3.5M8.5 9h7M8.5 12.5h4" />,
);

export const HeartIcon = icon(
  <path d="M12 19.5 4.9 12.6a4.4 4.4 0 0 1 0-6.3 4.5 4.5 0 0 1 6.3 0l.8.8.8-.8a4.5 4.5 0 0 1 6.3 0 4.4 4.4 0 0 1 0 6.3z" />,
);

/**
 * The tip of the triangle lies at y 12, level with the centre of the circle.
 */
export const PlayingIcon = icon(
  <>
    <circle cx="12" cy="12" r="8.5" />
    <path d="M10 8.75v6.5l5.25-3.25z" />
  </>,
);
