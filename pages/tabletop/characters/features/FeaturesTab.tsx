import styles from "../columns.module.css";
import { Defenses } from "./Defenses";
import { Features } from "./Features";

interface Props {
  characterId: string;
}

export const FeaturesTab = ({ characterId }: Props) => (
  <div className={styles.columns}>
    <Features characterId={characterId} />
    <Defenses characterId={characterId} />
  </div>
);
