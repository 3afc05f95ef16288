/** What a course's sign-in code asks for, its values as they stand; nothing for any other code. */
export function courseSignIn(text: string): Record<string, string> | undefined {
  if (!text.includes('TaskCenter/SignInListSol')) return undefined;
  return Object.fromEntries(
    Array.from(text.matchAll(/[?&]([^=?&#]+)=([^&#]*)/g), ([, name, value]) => [name, value]),
  );
}
