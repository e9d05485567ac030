export { OAuthReturn as default } from "@/shell/oauth-return";
