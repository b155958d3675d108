// The icons that only the ways in have.
import { icon } from "../foundation/icons/IconFrame";

export const QrCodeIcon = icon(
  <>
    <rect x="3.5" y="3.5" width="6.5" height="6.5" rx="1.6" />
    <rect x="14" y="3.5" width="6.5" height="6.5" rx="1.6" />
    <rect x="3.5" y="14" width="6.5" height="6.5" rx="1.6" />
    <path d="M14 17v-3h3m3.5 0v.1M17.2 17.2v.1M14 20.5v.1m6.5-3.1v3h-3" />
  </>,
);

export const CameraIcon = icon(
  <>
    <path d="M5.5 7.5h2l1.7-3h5.6l1.7 3h2A2.5 2.5 0 0 1 21 10v7a2.5 2.5 0 0 1-2.5 2.5h-13A2.5 2.5 0 0 1 3 17v-7a2.5 2.5 0 0 1 2.5-2.5z" />
    <circle cx="12" cy="13" r="3.2" />
  </>,
);

export const CircleIcon = icon(<circle cx="12" cy="12" r="8" />, { size: 14, strokeWidth: 2.2 });
