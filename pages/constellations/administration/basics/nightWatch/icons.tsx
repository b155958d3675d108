/*
 * Makes icon components by handing SVG shapes to the shared `icon`; the shield also stands in for
 * a missing person in `ModFace`.
 */
import { icon } from "../../../../foundation/icons/IconFrame";

export const ShieldIcon = icon(
  <path d="M12 3.5 5 6v5.5c0 4.25 2.9 7.4 7 9 4.1-1.6 7-4.75 7-9V6z" />,
);

export const AtIcon = icon(
  <>
    <circle cx="12" cy="12" r="3.5" />
    <path d="M15.5 8.5V13a2.5 2.5 0 0 0 5 0v-1a8.5 8.5 0 1 0-3.5 6.9" />
  </>,
);

export const UndoIcon = icon(<path d="M8.5 5 4.5 9l4 4M5 9h9a5 5 0 0 1 0 10h-4" />);
