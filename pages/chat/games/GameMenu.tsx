import type { GameKind } from "../../../bridge/records/ChatGame";
import { Menu } from "../../foundation/menus/Menu";

interface Props {
  at: Element;
  onPick: (kind: GameKind) => void;
  onClose: () => void;
}

export function GameMenu({ at, onClose }: Props) {
  return (
    <Menu at={at} side="above" label="Play a game" onClose={onClose}>
      {null}
    </Menu>
  );
}
