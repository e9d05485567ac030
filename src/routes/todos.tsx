export { Todos as default } from "@/schedule-sites/todos/todos";
