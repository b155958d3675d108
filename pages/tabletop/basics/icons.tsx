import { IconFrame, type IconProps, icon, STRIKE } from "../../foundation/icons/IconFrame";

const EYE = (
  <>
    <path d="M2.5 12S6 5.5 12 5.5 21.5 12 21.5 12 18 18.5 12 18.5 2.5 12 2.5 12z" />
    <circle cx="12" cy="12" r="2.8" />
  </>
);

const OUTLINES = {
  chat: <path d="M20.5 11.5a8 8 0 0 1-11.6 7.1L4 20l1.4-4.4A8 8 0 1 1 20.5 11.5z" />,
  select: <path d="m5 3.5 5.6 16 2.5-6.9 6.9-2.5z" />,
  measure: <path d="M3 16 16 3l5 5L8 21zM7 12l2.2 2.2M10 9l2.2 2.2M13 6l2.2 2.2" />,
  ping: (
    <>
      <circle cx="12" cy="12" r="3" />
      <circle cx="12" cy="12" r="8.5" />
    </>
  ),
  fog: (
    <>
      <circle cx="12" cy="12" r="8.5" />
      <path d="M12 3.5v17" />
    </>
  ),
  draw: <path d="m15.5 4 3.5 3.5L9 17.5l-4.5 1 1-4.5zM4 21.5h16" />,
  template: <path d="M4 6.5h16M4 12h16M4 17.5h16" />,
  image: (
    <>
      <rect x="3.5" y="4.5" width="17" height="15" rx="2.5" />
      <circle cx="8.8" cy="9.8" r="1.4" />
      <path d="m4 17 4.8-4.2 3 2.6 3.7-3.9 4.7 4.7" />
    </>
  ),
  music: (
    <>
      <path d="M9 18V6l11-2.5V15.5" />
      <circle cx="6.3" cy="18" r="2.7" />
      <circle cx="17.3" cy="15.5" r="2.7" />
    </>
  ),
  eye: EYE,
  eyeOff: (
    <>
      {EYE}
      {STRIKE}
    </>
  ),
  next: <path d="m6 5 9.5 7L6 19zM19 5v14" />,
  dice: <path d="m12 2.8 8 4.6v9.2l-8 4.6-8-4.6V7.4zM4 7.4l8 4.6 8-4.6M12 12v9.2" />,
  leave: <path d="M9 5 4 10l5 5M4.5 10H14a5.5 5.5 0 0 1 0 11h-2.5" />,
  room: <rect x="4" y="4" width="16" height="16" rx="1.5" />,
  wall: <path d="M4.5 19.5l15-15" />,
  pen: <path d="m16 3.8 4.2 4.2L8.5 19.7 3.5 20.5l.8-5z" />,
  erase: <path d="m8.5 20-5-5L14 4.5l6 6L10.5 20zM9 9.5l6 6M8.5 20H20" />,
  note: <path d="M5 3.5h14v11L13.5 20.5H5zM19 14.5h-5.5v6" />,
  undo: <path d="M8.5 5 4 9.5 8.5 14M4.5 9.5H14a5.5 5.5 0 0 1 0 11H9" />,
  shield: <path d="M12 2.8 19.5 6v6c0 4.4-3 7.6-7.5 9.2C7.5 19.6 4.5 16.4 4.5 12V6z" />,
  boot: <path d="M8 3h6.5v9.5l5 2.6a2 2 0 0 1 1 1.8V20H5.5l1-4.5L8 12z" />,
  heart: (
    <path d="M12 20.3S3.5 15.4 3.5 9.3A4.6 4.6 0 0 1 12 6.9a4.6 4.6 0 0 1 8.5 2.4c0 6.1-8.5 11-8.5 11z" />
  ),
  target: (
    <>
      <circle cx="12" cy="12" r="9" />
      <circle cx="12" cy="12" r="4" />
    </>
  ),
  lock: (
    <>
      <rect x="4" y="10.5" width="16" height="10" rx="2" />
      <path d="M7.5 10.5V7.7a4.5 4.5 0 0 1 9 0v2.8" />
    </>
  ),
  file: <path d="M6 2.8h8l5 5v13.4H6zM14 2.8v5h5M12.5 10.5v7M9.8 15l2.7 2.7 2.7-2.7" />,
  redo: <path d="M15.5 5 20 9.5 15.5 14M19.5 9.5H10a5.5 5.5 0 0 0 0 11h5" />,
} as const;

interface Props extends Pick<IconProps, "size"> {
  name: keyof typeof OUTLINES;
}

/** Of the table, of its sheets and of the map builder. */
export const CfIcon = ({ name, size }: Props) => (
  <IconFrame size={size} strokeWidth={2}>
    {OUTLINES[name]}
  </IconFrame>
);

/** Of a campaign that is not lit. */
export const BookIcon = icon(
  <>
    <rect x="5" y="3" width="14" height="18" rx="2.5" />
    <path d="M5 12h14" />
  </>,
  { strokeWidth: 2 },
);
