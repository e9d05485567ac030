// The React Compiler leaves out a component or hook that it can't follow, without a word. This names the line.
const { existsSync, readFileSync } = require("node:fs");
const { execSync } = require("node:child_process");
const babel = require("@babel/core");

const files = execSync("git ls-files --cached --others --exclude-standard 'src/**/*.ts' 'src/**/*.tsx'", {
  encoding: "utf8",
})
  .split("\n")
  .filter((file) => existsSync(file) && !/\.test\.|^src\/testing\//.test(file))
  .map((file) => ({ file, code: readFileSync(file, "utf8") }))
  // What is neither drawn nor a hook is none of its business.
  .filter(({ file, code }) => file.endsWith(".tsx") || /\buse[A-Z]/.test(code));

let problems = 0;
for (const { file, code } of files) {
  try {
    babel.transformSync(code, {
      filename: file,
      code: false,
      babelrc: false,
      configFile: false,
      parserOpts: { plugins: file.endsWith("x") ? ["typescript", "jsx"] : ["typescript"] },
      plugins: [["babel-plugin-react-compiler", { panicThreshold: "all_errors" }]],
    });
  } catch (error) {
    problems += 1;
    console.error(`${file}: the React Compiler can't follow this.\n${error.message}\n`);
  }
}
console.log(`React Compiler: ${files.length - problems} of ${files.length} files compile.`);
process.exit(problems ? 1 : 0);
