export { NotBuiltYet as default } from "@/screen-kit/not-built-yet";
