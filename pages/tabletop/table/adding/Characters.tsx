import type { Character } from "../../../../bridge/records/tabletop/Character";
import { useCf } from "../../basics/cf";
import { Portrait } from "../../basics/Portrait";
import type { NewToken } from "../../basics/placing/usePlace";
import { AddRow } from "./AddRow";

interface Props {
  onAdd: (token: NewToken) => void;
}

export function Characters({ onAdd }: Props) {
  const characters = useCf(({ t }) => t.characters);
  return (
    <section>
      <h3>Characters</h3>
      {characters.length === 0 ? (
        <p>Players make their characters in the Sheet tab.</p>
      ) : (
        <ul aria-label="Characters">
          {characters.map((character) => (
            <CharacterRow key={character.id} character={character} onAdd={onAdd} />
          ))}
        </ul>
      )}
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
      picture={<Portrait character={character} size={36} />}
      name={name}
      line={kind === "pc" ? "player character" : "NPC"}
      action={action}
      label={`${action}: ${name}`}
      onAdd={place}
    />
  );
}
