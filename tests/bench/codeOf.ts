import { basename } from "node:path";
import { createBuilder, minify } from "vite";

/**
 * What some modules add to the page's scripts, by the bundler's own record. The page is built once more
 * for that, into nothing: its files have the same names.
 */
export async function codeOf(subject: RegExp, files: string[]) {
  const builder = await createBuilder({ mode: "development", logLevel: "warn" });
  const { client } = builder.environments;
  if (!client) throw new Error("The page has no build");
  client.config.build.write = false;
  const built = await builder.build(client);
  if (!("output" in built)) throw new Error("The page was not built in one piece");

  const chunks = built.output.filter((file) => file.type === "chunk");
  const loaded = files.map((url) => {
    const chunk = chunks.find(({ fileName }) => basename(fileName) === basename(url));
    if (!chunk) throw new Error(`The build is older than its sources: no ${basename(url)}`);
    return Object.entries(chunk.modules);
  });
  const modules = loaded.flat().filter(([id]) => subject.test(id));
  const source = modules.map(([, { code }]) => code).join("\n");
  // Nothing uses it here.
  const { code, errors } = await minify("all.js", source, { compress: { unused: false } });
  if (errors.length > 0) throw new Error(errors[0]?.message);
  return { modules: modules.map(([id]) => id), code };
}
