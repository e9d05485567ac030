/*
 * Runs a sign-in by authorization code against the sample staff. The authorize address first shows
 * a page of people; each link there repeats the request with the chosen person added, and that
 * second pass makes a code and redirects back to the app. The token address then trades the code,
 * or renews with a refresh token, and the revoke address ends a token.
 */
import { type Addresses, anyone } from "../../engine/addresses";
import { page } from "../../engine/page";
import type { SampleServer } from "../../engine/sample-server";
import { SignInRefusal } from "../../engine/sign-ins";
import type { Staff } from "../../engine/staff";
import { STAFF_KEYS, staff } from "../orgs/staff";

const CLIENT_ID = "zovri-app";

/**
 * Either the app's own scheme or the /oauth page on the origin that this request came in on; the
 * comparison is exact, so a trailing slash is refused.
 */
const mayReturnTo = (redirectUri: string, request: Request) =>
  redirectUri === "zovri://oauth" || redirectUri === `${new URL(request.url).origin}/oauth`;

/** The sign-in exchange: a page that asks who you are, then codes and tokens. */
export const signInAddresses: Addresses = {
  "GET /oauth/authorize": anyone((server, request) => {
    const { searchParams } = new URL(request.url);
    const asked = (name: string) => searchParams.get(name) ?? "";
    const redirectUri = asked("redirect_uri");
    // These refusals are pages of their own and not redirects, because the return address hasn't
    // been accepted until this check passes.
    if (asked("client_id") !== CLIENT_ID || !mayReturnTo(redirectUri, request))
      return problemPage("This sign-in didn't come from Zovri, so it stops here.");
    if (asked("response_type") !== "code" || asked("code_challenge_method") !== "S256" || !asked("code_challenge"))
      return problemPage("This sign-in is missing its proof. Start again in the app.");

    const person = server.store.find(staff, asked("as"));
    // Nobody chosen yet, or an id that isn't on file: ask. The flatMap leaves out keys for which
    // no staff member is found.
    if (!person)
      return staffPage(
        STAFF_KEYS.flatMap((key) => server.store.find(staff, key) ?? []),
        searchParams,
      );
    const back = new URL(redirectUri);
    const code = server.signIns.codeFor({ staffId: person._id, redirectUri, challenge: asked("code_challenge") });
    // Replaces the whole query of the return address. The state goes back as it came, so that the
    // app can match the answer to its request.
    back.search = new URLSearchParams({ code, state: asked("state") }).toString();
    return new Response(null, { status: 302, headers: { location: back.href } });
  }),

  "POST /api/oauth/token": anyone(async (server, request) => {
    const form = new URLSearchParams(await request.text());
    try {
      return Response.json(tokens(server, (name) => form.get(name) ?? ""));
    } catch (error) {
      // Refusals become an OAuth error answer with their own status; other errors carry on
      // upwards.
      if (!(error instanceof SignInRefusal)) throw error;
      return Response.json({ error: error.error, error_description: error.message }, { status: error.status });
    }
  }),

  "POST /api/oauth/revoke": anyone(async (server, request) => {
    server.signIns.revoke(new URLSearchParams(await request.text()).get("token") ?? "");
    return Response.json({});
  }),
};

function tokens({ signIns }: SampleServer, field: (name: string) => string) {
  if (field("client_id") !== CLIENT_ID) throw new SignInRefusal("invalid_client", "This app isn't known here.");
  switch (field("grant_type")) {
    case "authorization_code":
      return signIns.trade(field("code"), field("redirect_uri"), field("code_verifier"));
    case "refresh_token":
      return signIns.renew(field("refresh_token"));
    default:
      throw new SignInRefusal("unsupported_grant_type", "That way of signing in isn't known here.");
  }
}

const problemPage = (words: string) => page("Sign in", `<h1>Sign in</h1><p>${words}</p>`, 400);

function staffPage(people: Staff[], asked: URLSearchParams): Response {
  const choices = people.map((person) => {
    // A copy for each person, so the original parameters, the challenge and state among them,
    // survive into each link.
    const address = new URLSearchParams(asked);
    address.set("as", person._id);
    return `<a href="?${address.toString().replaceAll("&", "&amp;")}"><b>${person.name}</b><span>${person.job}</span></a>`;
  });
  return page(
    "Sign in to Harbour Lane Signs",
    `<h1>Harbour Lane Signs</h1><p>Who is signing in?</p><nav>${choices.join("")}</nav>
    <footer>A sample business. What you change here is forgotten when the server stops.</footer>`,
  );
}
