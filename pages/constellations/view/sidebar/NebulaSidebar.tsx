import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { goTo } from "../../basics/phase";
import { useConstellation, useHere, useOpenNebulaId } from "../here";

/** The nebulas of a constellation, and who is in them. */
export function NebulaSidebar() {
  const { constellationId } = useHere();
  const name = useConstellation((detail) => detail.name);
  const nebulas = useConstellation((detail) => detail.nebulas);
  const openId = useOpenNebulaId();
  return (
    <nav aria-label={`${name} nebulas`}>
      {nebulas.map(({ id, name }) => (
        <button
          key={id}
          type="button"
          aria-current={id === openId && "page"}
          onClick={() => goTo({ constellationId, nebulaId: id })}
        >
          <EmojiText text={name} />
        </button>
      ))}
    </nav>
  );
}
