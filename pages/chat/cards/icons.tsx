import { icon } from "../../foundation/icons/IconFrame";

export const PollIcon = icon(<path d="M4 20.5h16M7 17v-5m5 5V5m5 12V9" />, { strokeWidth: 1.9 });

export const GameIcon = icon(
  <path d="M8 7h8a5 5 0 0 1 5 5v2.5a2.5 2.5 0 0 1-4.6 1.4L15 14H9l-1.4 1.9A2.5 2.5 0 0 1 3 14.5V12a5 5 0 0 1 5-5Zm0 2.5v3m-1.5-1.5h3m5.5-.5v.1m2 1.4v.1" />,
  { strokeWidth: 1.9 },
);
