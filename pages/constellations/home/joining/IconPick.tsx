import { icon } from "../../../foundation/icons/IconFrame";
import { PhotoPicker } from "../../../foundation/photos/PhotoPicker";
import { type Photo, photoReader } from "../../../foundation/photos/readPhoto";
import styles from "./IconPick.module.css";

const CameraIcon = icon(
  <>
    <path d="M4 8h3.2l1.5-2.5h6.6L16.8 8H20v11H4z" />
    <circle cx="12" cy="13.2" r="3.2" />
  </>,
  { size: 22 },
);

const readIcon = photoReader({
  wrongType: "Pick a JPG, PNG, WebP or GIF picture.",
  tooBig: "Pictures can be up to 8 MB.",
});

interface Props {
  picked: Photo | null;
  onPick: (picture: Photo) => void;
  /** Hears why a file won't do, and null once another does. */
  onProblem: (problem: string | null) => void;
}

/** The picture of a new constellation. */
export const IconPick = ({ picked, onPick, onProblem }: Props) => (
  <PhotoPicker
    whole
    readFile={readIcon}
    onPick={onPick}
    onError={(problem) => onProblem(problem ?? null)}
  >
    {(open) => (
      <button type="button" className={styles.pick} aria-label="Choose an icon" onClick={open}>
        {picked ? (
          <img src={picked.src} alt="" draggable={false} />
        ) : (
          <>
            <CameraIcon />
            ICON
          </>
        )}
      </button>
    )}
  </PhotoPicker>
);
