import { type FormProps, LongText, Words } from "./fields";

export const FeatForm = (form: FormProps) => (
  <>
    <Words label="Prerequisite" name="prerequisite" {...form} />
    <LongText label="What it does" name="text" rows={6} {...form} />
  </>
);
