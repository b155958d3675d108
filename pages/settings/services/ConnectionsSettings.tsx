import { Sections } from "../rows/Section";

export const ConnectionsSettings = () => <Sections>{null}</Sections>;
