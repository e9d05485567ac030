import { execFileSync } from "node:child_process";
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join, resolve } from "node:path";

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "zovri-"));
});
afterEach(() => rmSync(folder, { recursive: true }));

function write(file: string, content: unknown) {
  mkdirSync(dirname(join(folder, file)), { recursive: true });
  writeFileSync(join(folder, file), JSON.stringify(content), { mode: 0o755 });
}

test.each([
  ["takes what npm has just installed as it is", { there: "1.2.0", finished: true }, false],
  ["installs when a package has another version", { there: "1.1.0", finished: true }, true],
  ["installs when a package is missing", { finished: true }, true],
  ["installs when the last time was broken off", { there: "1.2.0" }, true],
])("%s", (_, { there, finished }: { there?: string; finished?: boolean }, installs) => {
  const forMacs = { version: "2.0.0", optional: true };
  write("package-lock.json", {
    packages: { "": {}, "node_modules/a": { version: "1.2.0" }, "node_modules/b": forMacs },
  });
  if (there) write("node_modules/a/package.json", { version: there });
  if (finished) write("node_modules/.package-lock.json", {});
  writeFileSync(join(folder, "npm"), "#!/bin/sh\necho npm $1", { mode: 0o755 });

  const said = execFileSync(process.execPath, [resolve("scripts/install-when-needed.js")], {
    cwd: folder,
    env: { ...process.env, PATH: `${folder}:${process.env.PATH}` },
    encoding: "utf8",
  });
  expect(said.includes("npm ci")).toBe(installs);
});
