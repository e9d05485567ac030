import { createHash, randomUUID } from "node:crypto";
import { Refusal } from "./refusal";

/** What a code was given out for; it is traded once, by whoever knows the challenge's verifier. */
interface PendingSignIn {
  staffId: string;
  redirectUri: string;
  challenge: string;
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
  private readonly access = new Map<string, { staffId: string; until: number }>();
  private readonly refresh = new Map<string, string>();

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

  /** New tokens for a refresh token, which is good for this one time. */
  renew(refreshToken: string) {
    const staffId = this.refresh.get(refreshToken);
    if (!staffId) throw new SignInRefusal("invalid_grant", NOT_ANY_MORE);
    this.revoke(refreshToken);
    return this.tokensFor(staffId);
  }

  tokensFor(staffId: string) {
    const seconds = this.tokenSeconds();
    const [accessToken, refreshToken] = [randomUUID(), randomUUID()];
    this.access.set(accessToken, { staffId, until: Date.now() + seconds * 1000 });
    this.refresh.set(refreshToken, staffId);
    return { access_token: accessToken, refresh_token: refreshToken, token_type: "Bearer", expires_in: seconds };
  }

  /** Ends a refresh token. The access token beside it stays good until it runs out. */
  revoke(refreshToken: string): void {
    this.refresh.delete(refreshToken);
  }

  /** Whose access token it is, while it is good. */
  whose(accessToken: string): string | undefined {
    const found = this.access.get(accessToken);
    return found && found.until > Date.now() ? found.staffId : undefined;
  }
}
