export function serve(settings?: Record<string, string>): Promise<{ address: string; stop(): boolean }>;
