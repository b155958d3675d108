import { icon } from "../../../foundation/icons/IconFrame";

const LINES = { size: 16, strokeWidth: 2 };

export const HandIcon = icon(
  <path d="M7 12V6.5a1.5 1.5 0 0 1 3 0V11m0-.5v-6a1.5 1.5 0 0 1 3 0V11m0-5a1.5 1.5 0 0 1 3 0v5.5m0-3a1.5 1.5 0 0 1 3 0V14a7.5 7.5 0 0 1-7.5 7.5c-3 0-4.6-1.2-6-3.6l-2.2-4a1.6 1.6 0 0 1 2.7-1.7L7 14" />,
  LINES,
);

/** Through a door, and out. */
export const LeaveIcon = icon(
  <path d="M13 4H6a1.5 1.5 0 0 0-1.5 1.5v13A1.5 1.5 0 0 0 6 20h7M10 12h10.5m-3.5-3.5L20.5 12 17 15.5" />,
  LINES,
);

export const HeadphonesIcon = icon(
  <path d="M4 15v-2.5a8 8 0 0 1 16 0V15M4 14.5h2.5A1.5 1.5 0 0 1 8 16v3a1.5 1.5 0 0 1-1.5 1.5A2.5 2.5 0 0 1 4 18zm16 0h-2.5A1.5 1.5 0 0 0 16 16v3a1.5 1.5 0 0 0 1.5 1.5A2.5 2.5 0 0 0 20 18z" />,
  LINES,
);
