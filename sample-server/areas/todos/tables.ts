import { table } from "../../engine/table";
import type { StoredTodo } from "./rows";
import { sampleTodos } from "./sample";

export const todos = table<StoredTodo>("todo", sampleTodos);
