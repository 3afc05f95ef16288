import { SignInApi } from '../api/SignInApi';
import type { GeoPoint } from '../native/types';
import { ask } from '../request/ask';

interface AddressReply {
  success?: boolean;
  data?: { formatted_address?: string };
}

/** What a service of the group calls a position; empty when that has no address. */
export async function addressAt({ latitude, longitude }: GeoPoint): Promise<string> {
  const body = { lat: latitude, lng: longitude };
  const reply = await ask<AddressReply>({ url: SignInApi.getAddressByLat, body, isBare: true });
  return (reply?.success && reply.data?.formatted_address) || '';
}
