import { CloseButton } from "../../../foundation/controls/CloseButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { editToken } from "../../basics/actions/tokens";
import { TextBox } from "../../basics/boxes";
import { useCf, useCfStore } from "../../basics/cf";
import { Chip } from "../Chip";
import { steady } from "./steady";
import styles from "./TokenHead.module.css";

const NAME_MAX = 60;

export const TokenHead = steady(({ token: { id, name } }) => {
  const cf = useCfStore();
  const isGm = useCf((table) => table.isGm);
  const isTarget = useCf(({ targetId }) => targetId === id);
  return (
    <header className={styles.head}>
      {isGm ? (
        <TextBox
          escapes
          label="Token name"
          placeholder="Token name"
          maxLength={NAME_MAX}
          value={name}
          onChange={(next) => void editToken(cf, id, () => ({ name: next }))}
        />
      ) : (
        <h2 title={name}>
          <EmojiText text={name || "Token"} />
        </h2>
      )}
      <Chip
        isOn={isTarget}
        data-autofocus
        title="Attacks and spells roll against the target (T)"
        onClick={() => cf.setState({ targetId: isTarget ? null : id })}
      >
        {isTarget ? "Targeted" : "Target"}
      </Chip>
      <CloseButton onClick={() => cf.setState({ cardId: null })} />
    </header>
  );
});
