import type { Character } from "../../../../bridge/records/tabletop/Character";
import { useCf } from "../../basics/cf";
import { fileUrl } from "../../basics/client";
import type { NewToken } from "../../basics/placing/usePlace";
import { initial } from "../map/token/looks";
import styles from "./AddPanel.module.css";
import { AddRow } from "./AddRow";

interface Props {
  onAdd: (token: NewToken) => void;
}

export function Characters({ onAdd }: Props) {
  const characters = useCf(({ t }) => t.characters);
  if (characters.length === 0) return null;
  return (
    <section>
      <h3>Characters</h3>
      <ul aria-label="Characters">
        {characters.map((character) => (
          <CharacterRow key={character.id} character={character} onAdd={onAdd} />
        ))}
      </ul>
    </section>
  );
}

function CharacterRow({ character, onAdd }: Props & { character: Character }) {
  const { id: characterId, kind, name, ownerId, portraitFileId } = character;
  const isPlaced = useCf(({ t }) => t.tokens.some((token) => token.characterId === characterId));
  const action = isPlaced ? "Place another" : "Place";
  const place = () =>
    onAdd({
      characterId,
      ...(portraitFileId && { imageFileId: portraitFileId }),
      ...(ownerId && { controlledBy: [ownerId] }),
      // Nobody hides the players from themselves.
      ...(kind === "pc" && { layer: "tokens" }),
    });
  return (
    <AddRow
      picture={<Face name={name} portraitFileId={portraitFileId} />}
      name={name}
      line={kind === "pc" ? "player character" : "NPC"}
      action={action}
      label={`${action}: ${name}`}
      onAdd={place}
    />
  );
}

const Face = ({ name, portraitFileId }: Pick<Character, "name" | "portraitFileId">) =>
  portraitFileId ? (
    <span
      aria-hidden="true"
      className={styles.face}
      style={{ backgroundImage: `url("${fileUrl(portraitFileId)}")` }}
    />
  ) : (
    <span aria-hidden="true" className={styles.face}>
      {initial(name)}
    </span>
  );
