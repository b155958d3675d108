import { editToken } from "../../basics/actions/tokens";
import { useCfStore } from "../../basics/cf";
import { CfIcon } from "../../basics/icons";
import { steady } from "./steady";
import styles from "./Visibility.module.css";

export const Visibility = steady(({ token: { id, layer } }) => {
  const cf = useCfStore();
  const isHidden = layer === "gm";
  return (
    <button
      type="button"
      className={styles.button}
      aria-pressed={isHidden}
      title="Hide from players or show again (H)"
      onClick={({ detail }) =>
        detail < 2 && void editToken(cf, id, () => ({ layer: isHidden ? "tokens" : "gm" }))
      }
    >
      <CfIcon name={isHidden ? "eyeOff" : "eye"} size={16} />
      {isHidden ? "Hidden from players · Show" : "Players can see it · Hide"}
    </button>
  );
});
