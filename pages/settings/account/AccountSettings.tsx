import { Sections } from "../rows/Section";

export const AccountSettings = () => <Sections>{null}</Sections>;
