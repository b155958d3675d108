import { Sections } from "../rows/Section";

export const ProfileSettings = () => <Sections>{null}</Sections>;
