/*
 * Draws the icons that forms use, as fixed outlines whose size and stroke a caller can override.
 */
import { icon } from "./IconFrame";

export const EyeIcon = icon(
  <>
    <path d="M2.5 12C4.5 7.8 8 5.5 12 5.5s7.5 2.3 9.5 6.5c-2 4.2-5.5 6.5-9.5 6.5S4.5 16.2 2.5 12z" />
    <circle cx="12" cy="12" r="2.8" />
  </>,
);

export const EyeClosedIcon = icon(
  <path d="M3 9c2 3.6 5.2 5.5 9 5.5s7-1.9 9-5.5M5.5 12.2 3.5 15m6-.8L8.7 17.5m5.8-3.3.8 3.3m3.2-5.3 2 2.8" />,
);

/**
 * The tiny last stroke, 0.1 units long, becomes the dot of the mark through the round caps.
 */
export const WarningIcon = icon(
  <>
    <circle cx="12" cy="12" r="9" />
    <path d="M12 7.5v5.2m0 3.6v.1" />
  </>,
  { size: 18, strokeWidth: 2 },
);

export const MailIcon = icon(
  <>
    <rect x="3" y="5" width="18" height="14" rx="3" />
    <path d="m4 7.5 6.6 5a2.3 2.3 0 0 0 2.8 0l6.6-5" />
  </>,
);

/**
 * At 14 pixels a stroke of 3.2 units is about 1.9 pixels wide.
 */
export const CheckIcon = icon(<path d="m5 12.5 4.5 4.5L19 7.5" />, { size: 14, strokeWidth: 3.2 });
