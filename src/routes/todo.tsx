export { TodoScreen as default } from "@/schedule-sites/todos/todo-screen";
