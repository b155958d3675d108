import { fileUrl } from "../../../basics/client";
import styles from "./BannerButton.module.css";

interface Props {
  fileId: string | null;
  isUploading: boolean;
  onPress: () => void;
}

/** It wears the picture that it is for. */
export const BannerButton = ({ fileId, isUploading, onPress }: Props) => (
  <button type="button" aria-busy={isUploading} className={styles.banner} onClick={onPress}>
    {fileId && <img src={fileUrl(fileId)} alt="" />}
    <span data-covered={fileId !== null}>
      {fileId ? "Change the picture" : "+ Banner picture (optional)"}
    </span>
  </button>
);
