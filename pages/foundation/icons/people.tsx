import { icon } from "./IconFrame";

export const LogOutIcon = icon(
  <path d="M14 4h3.5A2.5 2.5 0 0 1 20 6.5v11a2.5 2.5 0 0 1-2.5 2.5H14M15 12H4m4.5-4.5L4 12l4.5 4.5" />,
  { size: 18, strokeWidth: 1.9 },
);
