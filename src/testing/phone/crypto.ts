// Node.js computes real digests and draws real random values here in the phone's place.
jest.mock("expo-crypto", () => {
  const { createHash, randomUUID, webcrypto } = require("node:crypto");
  return {
    CryptoDigestAlgorithm: { SHA256: "sha256" },
    CryptoEncoding: { BASE64: "base64" },
    randomUUID: () => randomUUID(),
    getRandomValues: (values: Uint8Array) => webcrypto.getRandomValues(values),
    // Node.js gets both names unchanged, so the constants above must be spelled as it knows them.
    digestStringAsync: async (algorithm: string, text: string, { encoding }: { encoding: "base64" }) =>
      createHash(algorithm).update(text).digest(encoding),
  };
});
