/*
 * Narrows the paged message list by turning its optional parameters into request fields, which the
 * base class adds to each page request.
 */
import type { MessageClass } from '../records';
import { PagedMessagePage, type PagedMessageParams } from './PagedMessagePage';

interface CertainTypeParams extends PagedMessageParams {
  title?: string;
  moduleType?: string;
  messageType?: MessageClass | '';
}

/** The user's messages of one module type, of one class, or both. */
export class CertainTypeMessage extends PagedMessagePage<CertainTypeParams> {
  protected url = this.apis.getMyMessageByType;
  protected title = this.props.title ?? '消息';
  protected filters = filtersOf(this.props);
}

/**
 * An empty string counts as absent: a messageType of 2 alone gives { mclass: 2 } without mtype.
 */
function filtersOf({ moduleType = '', messageType = '' }: CertainTypeParams) {
  return {
    ...(moduleType !== '' && { mtype: moduleType }),
    ...(messageType !== '' && { mclass: messageType }),
  };
}
