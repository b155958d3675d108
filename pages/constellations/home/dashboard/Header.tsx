import type { User } from "../../../../bridge/records/User";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { dotFor, STATUS_LABEL } from "../../../foundation/avatars/presence";
import { Firefly } from "../../../foundation/brand/Firefly";
import { SearchField } from "../../../foundation/controls/SearchField";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useMyAccount } from "../../../people/basics/account/myAccount";
import { leave } from "../../basics/ways/phase";
import styles from "./Header.module.css";

const WORDS_MAX = 60;

interface Props {
  me: User;
  words: string;
  onSearch: (words: string) => void;
  onBrowse: () => void;
}

export const Header = ({ me, words, onSearch, onBrowse }: Props) => (
  <header className={`drag-area ${styles.header}`}>
    <button
      type="button"
      className={styles.back}
      aria-label="Back to Nimbro home: Chats, Friends and Groups"
      onClick={leave}
    >
      <Firefly width={28} />
      Back to Nimbro
    </button>
    <div className={styles.search}>
      <SearchField
        aria-label="Find a constellation"
        placeholder="Find a constellation"
        maxLength={WORDS_MAX}
        value={words}
        clearable
        onChange={onSearch}
        onFocus={onBrowse}
      />
    </div>
    <MeChip me={me} />
  </header>
);

function MeChip({ me: { id, displayName, avatarVersion } }: { me: User }) {
  const status = useMyAccount(({ myStatus }) => myStatus.status);
  return (
    <div className={styles.me}>
      <Avatar
        {...{ id, avatarVersion }}
        name={displayName}
        size={36}
        status={dotFor(status)}
        ring="var(--paper)"
        mine
      />
      <div className={styles.words}>
        <span className={styles.name}>
          <EmojiText text={displayName} />
        </span>
        <span className={styles.line}>{STATUS_LABEL[status]}</span>
      </div>
    </div>
  );
}
