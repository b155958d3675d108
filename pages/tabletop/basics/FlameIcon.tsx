import { icon } from "../../foundation/icons/IconFrame";

/** Marks the tabletop everywhere. */
export const FlameIcon = icon(
  <path d="M12 2.8c.6 3.2 5.9 5.4 5.9 11a5.9 5.9 0 0 1-11.8 0c0-2.5 1.2-4.1 2.4-5.3.2 1.6.9 2.5 1.8 2.9-.5-3.2.1-6.3 1.7-8.6z" />,
  { strokeWidth: 2 },
);
