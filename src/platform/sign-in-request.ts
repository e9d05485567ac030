import { AuthRequest } from "expo-auth-session";
import { openSignInWindow, RETURN_LINK } from "./sign-in-window";

/** One try to sign in on the server's own page. Its code is worth nothing without the verifier, which stays here. */
export interface SignInRequest {
  address: string;
  state: string;
  verifier: string;
  returnLink: string;
  /** Shows the page in the sign-in window. */
  open(): Promise<SignInResult>;
}

type SignInResult =
  | { type: "success"; code: string }
  /** The server refused, or the answer belongs to another request. */
  | { type: "error"; words?: string }
  | { type: "cancel" | "blocked" };

export async function prepareSignIn(page: string, clientId: string, scope: string): Promise<SignInRequest> {
  const request = new AuthRequest({ clientId, scopes: [scope], redirectUri: RETURN_LINK });
  const address = await request.makeAuthUrlAsync({ authorizationEndpoint: page });
  return {
    address,
    state: request.state,
    verifier: request.codeVerifier ?? "",
    returnLink: RETURN_LINK,
    async open() {
      const result = await openSignInWindow(address);
      if (result.type !== "success") return result;
      const answer = new URL(result.url).searchParams;
      if (answer.get("state") !== request.state) return { type: "error" };
      const code = answer.get("code");
      return code ? { type: "success", code } : { type: "error", words: answer.get("error_description") ?? undefined };
    },
  };
}
