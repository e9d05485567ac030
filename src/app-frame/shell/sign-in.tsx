export { NotBuiltYet as SignIn } from "@/screen-kit/not-built-yet";
