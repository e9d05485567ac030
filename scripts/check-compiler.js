// The React Compiler leaves out a component or hook that it can't follow, without a word. This names the line.
const { createHash } = require("node:crypto");
const { existsSync, mkdirSync, readFileSync, writeFileSync } = require("node:fs");
const { execSync } = require("node:child_process");
const babel = require("@babel/core");
const compiler = require("babel-plugin-react-compiler/package.json");

const files = execSync("git ls-files --cached --others --exclude-standard 'src/**/*.ts' 'src/**/*.tsx'", {
  encoding: "utf8",
})
  .split("\n")
  .filter((file) => existsSync(file) && !/\.test\.|^src\/testing\//.test(file))
  .map((file) => ({ file, code: readFileSync(file, "utf8") }))
  // What is neither drawn nor a hook is none of its business.
  .filter(({ file, code }) => file.endsWith(".tsx") || /\buse[A-Z]/.test(code));

/** Files that it has followed before, by what they hold. */
const KEPT = "node_modules/.cache/zovri/compiled.json";
const known = new Set(existsSync(KEPT) ? JSON.parse(readFileSync(KEPT, "utf8")) : []);
const markOf = (code) => createHash("sha1").update(compiler.version).update(code).digest("base64");

const follows = ({ file, code }) => {
  try {
    babel.transformSync(code, {
      filename: file,
      code: false,
      babelrc: false,
      configFile: false,
      parserOpts: { plugins: file.endsWith("x") ? ["typescript", "jsx"] : ["typescript"] },
      plugins: [["babel-plugin-react-compiler", { panicThreshold: "all_errors" }]],
    });
    return true;
  } catch (error) {
    console.error(`${file}: the React Compiler can't follow this.\n${error.message}\n`);
    return false;
  }
};

const followed = files.filter((entry) => known.has(markOf(entry.code)) || follows(entry));
mkdirSync("node_modules/.cache/zovri", { recursive: true });
writeFileSync(KEPT, JSON.stringify(followed.map(({ code }) => markOf(code))));

console.log(`React Compiler: ${followed.length} of ${files.length} files compile.`);
process.exitCode = followed.length < files.length ? 1 : 0;
