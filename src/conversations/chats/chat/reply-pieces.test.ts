import type { ChatPart, HelperItem } from "@/records/chats";
import { piecesOf } from "./reply-pieces";

const step = (toolName: string, state = "output-available", more: object = {}): ChatPart => ({
  type: "dynamic-tool",
  toolName,
  state,
  ...more,
});
const running = (toolName: string, input = {}) => step(toolName, "input-available", { input });
const text = (words: string): ChatPart => ({ type: "text", text: words });

const shown = (parts: ChatPart[], done = false) =>
  piecesOf({ parts, done } satisfies Partial<HelperItem>).map((piece) =>
    piece.type === "text" ? piece.text : piece.type === "steps" ? `(${piece.words})` : piece.type,
  );

test.each<[string, ChatPart[], boolean, string[]]>([
  [
    "finished steps fold into one line",
    [step("a"), text(" "), { type: "reasoning" }, step("b"), text("Yes")],
    true,
    ["(Looked up 2 things)", "Yes"],
  ],
  [
    "a running step keeps its words through a finished one",
    [text("Well"), running("set_ai_price"), step("b")],
    false,
    ["Well", "(Changing a price…)"],
  ],
  ["an unknown step", [running("dance")], false, ["(Looking things up…)"]],
  [
    "a money card, whether its step has ended or not",
    [step("a"), running("show_money", { jobId: "j" }), running("show_money")],
    false,
    ["(Looked up 1 thing)", "money", "(Looking things up…)"],
  ],
  [
    "a picture in the making, and one that never came",
    [running("make_picture"), step("make_picture", "output-available", { output: { fileId: "f", url: "/f" } })],
    false,
    ["making", "picture"],
  ],
  ["a picture that never came", [running("make_picture")], true, ["(Looking things up…)"]],
  ["thoughts alone", [{ type: "reasoning" }], true, []],
])("%s", (_what, parts, done, pieces) => {
  expect(shown(parts, done)).toEqual(pieces);
});

test("a picture without a size is square, and has a name", () => {
  const output = { fileId: "f", url: "/f", height: 512 };
  expect(piecesOf({ parts: [step("make_picture", "output-available", { output })], done: true })).toEqual([
    { type: "picture", picture: { ...output, width: 1024, name: "Picture.png" } },
  ]);
});
