import { createHash, randomUUID } from "node:crypto";
import { Refusal } from "./refusal";

/** What a code was given out for; it is traded once, by whoever knows the challenge's verifier. */
interface PendingSignIn {
  staffId: string;
  redirectUri: string;
  challenge: string;
}

/** One sign-in on one phone, with the refresh tokens that renew it: oldest first, and none once it has ended. */
interface SignIn {
  staffId: string;
  refreshTokens: string[];
}

/** The sign-in exchange refuses in words of its own: `error` is for programs, the description for people. */
export class SignInRefusal extends Refusal {
  constructor(
    readonly error: string,
    description: string,
  ) {
    super(400, description);
  }
}

const NOT_ANY_MORE = "This sign-in has ended. Please sign in again.";

/** Who is signed in: the codes, access tokens and refresh tokens that are good at the moment. */
export class SignIns {
  private readonly codes = new Map<string, PendingSignIn>();
  private readonly access = new Map<string, { signIn: SignIn; refreshToken: string; until: number }>();
  private readonly refresh = new Map<string, SignIn>();

  /** @param tokenSeconds how long the access tokens that are given out now are good for */
  constructor(private readonly tokenSeconds: () => number) {}

  codeFor(pending: PendingSignIn): string {
    const code = randomUUID();
    this.codes.set(code, pending);
    return code;
  }

  /** Trades a code for tokens. */
  trade(code: string, redirectUri: string, verifier: string) {
    const pending = this.codes.get(code);
    this.codes.delete(code);
    if (!pending) throw new SignInRefusal("invalid_grant", "This sign-in was already used. Try again.");
    const challenge = createHash("sha256").update(verifier).digest("base64url");
    if (pending.redirectUri !== redirectUri || pending.challenge !== challenge)
      throw new SignInRefusal("invalid_grant", "This sign-in was started somewhere else. Try again.");
    return this.tokensFor(pending.staffId);
  }

  /** New tokens for a refresh token, which stays good until they are used: their answer may get lost. */
  renew(refreshToken: string) {
    const signIn = this.refresh.get(refreshToken);
    if (!signIn?.refreshTokens.includes(refreshToken)) throw new SignInRefusal("invalid_grant", NOT_ANY_MORE);
    endBefore(refreshToken, signIn);
    return this.tokensFor(signIn.staffId, signIn);
  }

  tokensFor(staffId: string, signIn: SignIn = { staffId, refreshTokens: [] }) {
    const seconds = this.tokenSeconds();
    const [accessToken, refreshToken] = [randomUUID(), randomUUID()];
    this.access.set(accessToken, { signIn, refreshToken, until: Date.now() + seconds * 1000 });
    this.refresh.set(refreshToken, signIn);
    signIn.refreshTokens.push(refreshToken);
    return { access_token: accessToken, refresh_token: refreshToken, token_type: "Bearer", expires_in: seconds };
  }

  /** Ends the sign-in that a refresh token belongs to, with all its tokens. */
  revoke(refreshToken: string): void {
    this.refresh.get(refreshToken)?.refreshTokens.splice(0);
  }

  /** Whose access token it is, while it is good. */
  whose(accessToken: string): string | undefined {
    const found = this.access.get(accessToken);
    if (!found?.signIn.refreshTokens.length || found.until <= Date.now()) return undefined;
    endBefore(found.refreshToken, found.signIn);
    return found.signIn.staffId;
  }
}

/** Whoever uses a token, or the access token beside it, has got it, and needs none from before. */
function endBefore(refreshToken: string, { refreshTokens }: SignIn): void {
  refreshTokens.splice(0, refreshTokens.indexOf(refreshToken));
}
