import type { DocViewerFace } from '@app/services/native/types';

export const RNDocViewer: DocViewerFace = {
  openDoc([entry], callback) {
    import('./DocumentPage')
      .then(({ openDocument }) => openDocument(entry))
      .then(
        () => callback(null, entry.url),
        (error) => callback(error),
      );
  },
};
