import { icon } from "../../foundation/icons/IconFrame";

export const HeadsetIcon = icon(
  <path d="M4 14.5V12a8 8 0 0 1 16 0v2.5m0 2.5a3.5 3.5 0 0 1-3.5 3.5H13M5.5 13H7a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1H6a2 2 0 0 1-2-2v-2.5A1.5 1.5 0 0 1 5.5 13zm13 0H17a1 1 0 0 0-1 1v4a1 1 0 0 0 1 1h1a2 2 0 0 0 2-2v-2.5a1.5 1.5 0 0 0-1.5-1.5z" />,
  { size: 16 },
);
