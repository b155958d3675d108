/*
 * Draws the icons for calls, sound, video and screen sharing, mostly as outlines handed to `icon`.
 * Shapes used more than once, such as the handset and the speaker, are constants, so a change to
 * one shows in every icon built on it. Where an icon names no size or stroke width and the caller
 * gives none, the frame's 20 pixels and 1.8 apply.
 */
import { IconFrame, icon, STRIKE } from "./IconFrame";
import { MONITOR } from "./watching";

const HANDSET = (
  <path d="M5.6 3.5h2.3a1.3 1.3 0 0 1 1.2.9l1 3.1a1.3 1.3 0 0 1-.4 1.4L8.2 10.2a12 12 0 0 0 5.6 5.6l1.3-1.5a1.3 1.3 0 0 1 1.4-.4l3.1 1a1.3 1.3 0 0 1 .9 1.2v2.3a2.1 2.1 0 0 1-2.3 2.1A16 16 0 0 1 3.5 5.8a2.1 2.1 0 0 1 2.1-2.3z" />
);

const SPEAKER = <path d="M11.5 5 7 9H4a1 1 0 0 0-1 1v4a1 1 0 0 0 1 1h3l4.5 4z" />;

export const PhoneIcon = icon(HANDSET, { strokeWidth: 1.9 });

/**
 * Transforms apply from right to left: the handset turns about the centre of the box, then moves
 * down 1.5 units. In the other order the shift would turn with it.
 */
export const HangUpIcon = icon(<g transform="translate(0 1.5) rotate(135 12 12)">{HANDSET}</g>, {
  size: 24,
  strokeWidth: 2,
});

/** The mark of a call in a list: it went out, or was missed. */
export const CallLineIcon = ({ missed }: { missed?: boolean }) => (
  <IconFrame size={16} strokeWidth={2}>
    <path d="M12 20V4m-6.5 6.5L12 4l6.5 6.5" transform={`rotate(${missed ? 225 : 45} 12 12)`} />
  </IconFrame>
);

export const VideoIcon = icon(
  <>
    <rect x="2.5" y="6" width="13" height="12" rx="3" />
    <path d="m15.5 10.5 6-3v9l-6-3" />
  </>,
  { strokeWidth: 1.9 },
);

/**
 * The outline is left open at the top left and lower right, where the strike passes, so the two
 * lines do not run together.
 */
export const VideoOffIcon = icon(
  <>
    <path d="M11 6h1.5a3 3 0 0 1 3 3v1.5l6-3v9M15.3 16a3 3 0 0 1-2.8 2h-7a3 3 0 0 1-3-3V9a3 3 0 0 1 3-3H6" />
    {STRIKE}
  </>,
  { strokeWidth: 1.9 },
);

export const MicIcon = icon(
  <>
    <rect x="9" y="2.5" width="6" height="12" rx="3" />
    <path d="M5.5 11.5a6.5 6.5 0 0 0 13 0M12 18v3.5" />
  </>,
  { strokeWidth: 1.9 },
);

export const MicOffIcon = icon(
  <>
    <path d="M9.3 4.2A3 3 0 0 1 15 5.5V10M9 9v2.5a3 3 0 0 0 4.9 2.4M5.5 11.5a6.5 6.5 0 0 0 10.9 4.8m1.9-3.1a6.5 6.5 0 0 0 .2-1.7M12 18v3.5" />
    {STRIKE}
  </>,
  { strokeWidth: 1.9 },
);

/**
 * Five bars of 3, 9, 16, 9 and 3 units, each centred on y = 12.
 */
export const SpeakingIcon = icon(<path d="M3 10.5v3M7.5 7.5v9M12 4v16m4.5-12.5v9M21 10.5v3" />, {
  size: 14,
  strokeWidth: 2.2,
});

export const VolumeIcon = icon(
  <>
    {SPEAKER}
    <path d="M15.25 9a4.2 4.2 0 0 1 0 6m3-9a8.4 8.4 0 0 1 0 12" />
  </>,
  { strokeWidth: 2 },
);

/**
 * The cross fills the place of the sound waves and shares their middle, y = 12.
 */
export const SpeakerOffIcon = icon(
  <>
    {SPEAKER}
    <path d="m16 9.25 5.5 5.5m0-5.5L16 14.75" />
  </>,
  { size: 14, strokeWidth: 2.2 },
);

export const MegaphoneIcon = icon(
  <path d="M17 4.5c-2.5 2.3-5.5 3.5-9 3.5H5.5a3 3 0 0 0 0 6H8c3.5 0 6.5 1.2 9 3.5zM7.5 14l1.5 6M20.5 8.5a4 4 0 0 1 0 5" />,
  { strokeWidth: 2 },
);

export const MonitorIcon = icon(MONITOR, { strokeWidth: 1.6 });

/**
 * The screen runs from y = 3.75 to 16.75, so its middle is 10.25. The arrow, from 13.25 to 7.25,
 * is centred on that and must move with `MONITOR`.
 */
export const ScreenShareIcon = icon(
  <>
    {MONITOR}
    <path d="M12 13.25v-6M9.25 10 12 7.25 14.75 10" />
  </>,
  { strokeWidth: 1.9 },
);

export const StopShareIcon = icon(
  <>
    {MONITOR}
    <path d="m9.5 7.75 5 5m0-5-5 5" />
  </>,
  { strokeWidth: 1.9 },
);

/**
 * The two `h.01` strokes are almost without length; the frame's round caps turn them into dots.
 */
export const GamepadIcon = icon(
  <path d="M7.5 5.5h9a4.5 4.5 0 0 1 4.4 3.6l1.1 6.2a3 3 0 0 1-5.3 2.4L15.3 16H8.7l-1.4 1.7A3 3 0 0 1 2 15.3l1.1-6.2a4.5 4.5 0 0 1 4.4-3.6zM8.25 9v3.5M6.5 10.75H10m4.75 1.25h.01M17 9.5h.01" />,
  { strokeWidth: 2 },
);

/**
 * The dot sets its own fill, since the frame's is "none".
 */
export const GoLiveIcon = icon(
  <>
    <circle cx="12" cy="12" r="2" fill="currentColor" />
    <path d="M8.1 15.9a5.5 5.5 0 0 1 0-7.8m7.8 0a5.5 5.5 0 0 1 0 7.8M5 19a9.9 9.9 0 0 1 0-14m14 0a9.9 9.9 0 0 1 0 14" />
  </>,
  { strokeWidth: 2 },
);

/** A cup of something warm. */
export const HangIcon = icon(
  <>
    <path d="M4 10h12.5v5.5a5 5 0 0 1-5 5H9a5 5 0 0 1-5-5zM16.5 11.5h1.75a2.75 2.75 0 0 1 0 5.5H16.3" />
    <path d="M8 7c-1.1-1.2 1.1-2.3 0-3.5M12.5 7c-1.1-1.2 1.1-2.3 0-3.5" />
  </>,
  { size: 16, strokeWidth: 2 },
);
