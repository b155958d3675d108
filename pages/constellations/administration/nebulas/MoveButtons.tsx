import type { Category } from "../../../../bridge/records/constellations/ConstellationDetail";
import { IconButton } from "../../../foundation/controls/IconButton";
import { ChevronIcon } from "../../../foundation/icons/editing";
import { stepCategory } from "../../basics/nebulas/order";
import { useArrange } from "./arranging";

interface Props {
  category: Pick<Category, "id" | "name">;
  /** Where it can't go on. The buttons keep the focus there. */
  isFirst?: boolean;
  isLast?: boolean;
}

/** Each press moves a category by one place, with all that is in it. */
export function MoveButtons({ category: { id, name }, isFirst, isLast }: Props) {
  const arrange = useArrange();
  const move = (direction: -1 | 1) => void arrange(id, (rows) => stepCategory(rows, id, direction));
  return (
    <>
      <IconButton label={`Move ${name} up`} aria-disabled={isFirst} onClick={() => move(-1)}>
        <ChevronIcon direction="up" size={16} />
      </IconButton>
      <IconButton label={`Move ${name} down`} aria-disabled={isLast} onClick={() => move(1)}>
        <ChevronIcon direction="down" size={16} />
      </IconButton>
    </>
  );
}
