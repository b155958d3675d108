import { Sections, SmallPrint } from "../../../foundation/rows/Section";
import { useConstellation } from "../../basics/here";
import { can } from "../../basics/rights";
import { Categories } from "./Categories";
import { NebulaList } from "./NebulaList";
import { NewNebula } from "./NewNebula";

/** What a constellation has for its members to write and talk in. */
export function NebulasPage() {
  const mayEdit = useConstellation((detail) => can(detail, "manageNebulas"));
  return (
    <Sections>
      {mayEdit ? <NewNebula /> : <SmallPrint>Your role can’t change nebulas here.</SmallPrint>}
      <NebulaList mayEdit={mayEdit} />
      {mayEdit && <Categories />}
    </Sections>
  );
}
