export { NotBuiltYet as OAuthReturn } from "@/screen-kit/not-built-yet";
