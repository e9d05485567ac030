import { AuthRequest } from "expo-auth-session";
import { openSignInWindow, RETURN_LINK } from "./sign-in-window";

/** One try to sign in on the server's own page. Its code is worth nothing without the verifier, which stays here. */
export interface SignInRequest {
  address: string;
  state: string;
  verifier: string;
  redirectUri: string;
}

type SignInResult =
  | { type: "success"; code: string }
  /** The server refused, or the answer belongs to another request. */
  | { type: "error"; words?: string }
  | { type: "cancel" | "blocked" };

export async function prepareSignIn(page: string, clientId: string, scope: string): Promise<SignInRequest> {
  const request = new AuthRequest({ clientId, scopes: [scope], redirectUri: RETURN_LINK });
  const address = await request.makeAuthUrlAsync({ authorizationEndpoint: page });
  return { address, state: request.state, verifier: request.codeVerifier ?? "", redirectUri: RETURN_LINK };
}

/** Shows the page in the sign-in window. */
export async function openSignIn({ address, state }: SignInRequest): Promise<SignInResult> {
  const result = await openSignInWindow(address);
  if (result.type !== "success") return result;
  const answer = new URL(result.url).searchParams;
  if (answer.get("state") !== state) return { type: "error" };
  const code = answer.get("code");
  return code ? { type: "success", code } : { type: "error", words: answer.get("error_description") ?? undefined };
}
