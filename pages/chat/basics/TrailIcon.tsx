import { icon } from "../../foundation/icons/IconFrame";

/** A conversation of its own, that grew from a message in a nebula. */
export const TrailIcon = icon(
  <path d="M5 4v9a4 4 0 0 0 4 4h3M5 5a3 3 0 0 0 3 3h4m4 0h4m-4 9h4" />,
  { size: 18, strokeWidth: 1.9 },
);
