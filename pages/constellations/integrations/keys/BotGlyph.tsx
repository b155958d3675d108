import { icon } from "../../../foundation/icons/IconFrame";

/** The head of a robot. */
export const BotGlyph = icon(
  <>
    <rect x="4" y="8.5" width="16" height="11.5" rx="4" />
    <path d="M12 8.5V5" />
    <path d="M9 13.25v1.5M15 13.25v1.5" />
    <circle cx="12" cy="3.75" r="1.25" />
  </>,
  { size: 22 },
);
