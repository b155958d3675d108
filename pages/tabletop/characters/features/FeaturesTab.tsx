import { Defenses } from "./Defenses";
import { Features } from "./Features";
import styles from "./FeaturesTab.module.css";

interface Props {
  characterId: string;
}

export const FeaturesTab = ({ characterId }: Props) => (
  <div className={styles.tab}>
    <Features characterId={characterId} />
    <Defenses characterId={characterId} />
  </div>
);
