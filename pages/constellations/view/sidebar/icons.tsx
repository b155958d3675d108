import { icon } from "../../../foundation/icons/IconFrame";

export const YouIcon = icon(
  <>
    <circle cx="12" cy="12" r="3" />
    <circle cx="12" cy="12" r="8" />
  </>,
  { size: 15, strokeWidth: 2 },
);

export const SlidersIcon = icon(
  <>
    <path d="M4 7h7m6 0h3M4 17h3m6 0h7" />
    <circle cx="14" cy="7" r="3" />
    <circle cx="10" cy="17" r="3" />
  </>,
  { strokeWidth: 2 },
);
