import { Sections } from "../rows/Section";

export const GeneralSettings = () => <Sections>{null}</Sections>;
