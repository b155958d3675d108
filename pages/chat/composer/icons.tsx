import { icon } from "../../foundation/icons/IconFrame";

export const EmojiIcon = icon(
  <>
    <circle cx="12" cy="12" r="8.75" />
    <path d="M8.5 14.2a4.2 4.2 0 0 0 7 0M9.25 9.5v.5m5.5-.5v.5" />
  </>,
  { size: 22, strokeWidth: 1.9 },
);

/** The letters are drawn, since a font could be missing. */
export const GifIcon = icon(
  <>
    <rect x="3" y="5" width="18" height="14" rx="4" />
    <path d="M10 10.3a2 2 0 1 0-.2 3.2V12.2H8.7M12.6 10v4m2.6 0v-4H17.6m-2.4 2h2" />
  </>,
  { size: 22, strokeWidth: 1.8 },
);

export const AtIcon = icon(
  <>
    <circle cx="12" cy="12" r="3.75" />
    <path d="M15.75 8.5v4.75a2.6 2.6 0 0 0 5.25 0V12a9 9 0 1 0-3.6 7.2" />
  </>,
  { size: 16, strokeWidth: 2 },
);

export const BoldIcon = icon(
  <path d="M7 12h6.5a3.75 3.75 0 0 1 0 7.5H7v-15h5.5a3.75 3.75 0 0 1 0 7.5" />,
  {
    strokeWidth: 2.6,
  },
);

export const ItalicIcon = icon(<path d="M10.5 4.5h8m-13 15h8m1-15-5 15" />);

export const StrikeIcon = icon(
  <path d="M4 12h16M16.5 7c-.6-1.6-2.3-2.5-4.5-2.5-2.7 0-4.5 1.4-4.5 3.4 0 .4 0 .7.2 1.1M7 16.5c.6 1.9 2.5 3 5 3 2.9 0 4.8-1.5 4.8-3.7 0-.3 0-.5-.1-.8" />,
);

export const CodeIcon = icon(<path d="m8.5 7-5 5 5 5m7-10 5 5-5 5" />);

export const QuoteIcon = icon(<path d="M4.5 5v14m5-12h10m-10 5h10m-10 5h6" />);

export const CodeBlockIcon = icon(
  <>
    <rect x="3" y="4" width="18" height="16" rx="3" />
    <path d="M10 9.5 7.5 12l2.5 2.5m4-5 2.5 2.5-2.5 2.5" />
  </>,
);
