import { HeadPhoto } from '@app/components/workbench/HeadPhoto';
import { CommonApi } from '@app/services/api/CommonApi';
import { globals } from '@app/services/globals';

/** The user's photo on a card. */
export function OwnPhoto() {
  const { id } = globals.userInfo ?? {};
  return <HeadPhoto url={id && `${CommonApi.getHeadUrl}${id}`} size={48} radius={8} />;
}
