export { OAuthReturn as default } from "@/app-frame/shell/oauth-return";
