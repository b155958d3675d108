import {
  VISIBILITIES,
  type Visibility,
} from "../../../../bridge/records/constellations/ConstellationCard";
import { Choices } from "../../../foundation/controls/Choices";
import { VISIBILITY_LABELS } from "../../basics/choices";

const CHOICES = VISIBILITIES.map((value) => ({ value, ...VISIBILITY_LABELS[value] }));

interface Props {
  value: Visibility;
  onChange: (value: Visibility) => void;
}

/** Who can join. It stands in a group with that name. */
export const VisibilityChoices = (props: Props) => <Choices choices={CHOICES} {...props} />;
