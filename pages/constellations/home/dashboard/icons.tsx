import { icon } from "../../../foundation/icons/IconFrame";

/** It leads to what comes from outside. */
export const LinkOutIcon = icon(
  <path d="M19 13v6a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2h6m-1 9L21 3m-6 0h6v6" />,
  { size: 18, strokeWidth: 2 },
);
