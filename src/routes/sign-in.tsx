export { SignIn as default } from "@/app-frame/shell/sign-in";
