import { Sections } from "../rows/Section";

export const ConnectedAppsSettings = () => <Sections>{null}</Sections>;
