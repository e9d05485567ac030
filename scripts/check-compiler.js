// The React Compiler leaves out a component that it can't follow, without a word. This names the line.
const { existsSync, readFileSync } = require("node:fs");
const { execSync } = require("node:child_process");
const babel = require("@babel/core");

const files = execSync("git ls-files --cached --others --exclude-standard 'src/**/*.tsx' 'src/**/use-*.ts'", {
  encoding: "utf8",
})
  .split("\n")
  .filter((file) => existsSync(file) && !/\.test\.|^src\/testing\//.test(file));

let problems = 0;
for (const file of files) {
  try {
    babel.transformSync(readFileSync(file, "utf8"), {
      filename: file,
      code: false,
      babelrc: false,
      configFile: false,
      parserOpts: { plugins: ["typescript", "jsx"] },
      plugins: [["babel-plugin-react-compiler", { panicThreshold: "all_errors" }]],
    });
  } catch (error) {
    problems += 1;
    console.error(`${file}: the React Compiler can't follow this.\n${error.message}\n`);
  }
}
console.log(`React Compiler: ${files.length - problems} of ${files.length} files compile.`);
process.exit(problems ? 1 : 0);
