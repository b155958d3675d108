/*
 * Lists shared constellations with the person's roles in each. The data comes from useMutuals,
 * TabList handles waiting and empty answers, and the key on the user's id starts the list afresh
 * for another person.
 */
import { ConstellationIcon } from "../../../constellations/basics/ConstellationIcon";
import { firstWord } from "../../basics/names";
import { useMutuals } from "./mutuals";
import { TabList } from "./TabList";
import { TabRow } from "./TabRow";

interface Props {
  userId: string;
  /** The person's display name. */
  name: string;
  /**
   * Left out, the rows are plain text and can't be pressed.
   */
  onOpenConstellation?: (constellationId: string) => void;
}

/** The constellations that I am in together with somebody, and who they are there. */
export const MutualConstellations = (props: Props) => <List key={props.userId} {...props} />;

function List({ userId, name, onOpenConstellation }: Props) {
  // Roles are split off for the line, the rest goes to the icon. For Theo, no roles give "Theo:
  // Member".
  return (
    <TabList
      answer={useMutuals(userId)}
      itemsOf={({ constellations }) => constellations}
      none="No constellations in common yet."
    >
      {({ roles, ...constellation }) => (
        <TabRow
          key={constellation.id}
          mark={<ConstellationIcon {...constellation} size={40} />}
          title={constellation.name}
          line={`${firstWord(name)}: ${roles.join(" · ") || "Member"}`}
          onPress={onOpenConstellation && (() => onOpenConstellation(constellation.id))}
        />
      )}
    </TabList>
  );
}
