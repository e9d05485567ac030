export { SignIn as default } from "@/shell/sign-in";
