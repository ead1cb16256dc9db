const textOf = (bytes: Uint8Array): string =>
  btoa(String.fromCharCode(...bytes))
    .replaceAll("+", "-")
    .replaceAll("/", "_")
    .replaceAll("=", "");

/**
 * Shows a service that whoever wants a token for its code is who has asked for the code. The challenge goes along with the
 * question, the verifier that it was made from with the code.
 */
export async function proofKey(): Promise<{ verifier: string; challenge: string }> {
  const verifier = textOf(crypto.getRandomValues(new Uint8Array(32)));
  const challenge = await crypto.subtle.digest("SHA-256", new TextEncoder().encode(verifier));
  return { verifier, challenge: textOf(new Uint8Array(challenge)) };
}
