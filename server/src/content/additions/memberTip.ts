import { sampleId } from '../ids';
import { ivo } from '../people';
import { tips } from '../tips';
import type { Addition } from '../types';

const [model] = tips;

/** The presenter's own tip, for the management console's list. It was taken down: no learner sees it. */
export const memberTip: Addition = {
  tips: [
    {
      ...model,
      _id: sampleId('tip', 500),
      cid: 'corlantatip500',
      validationStatus: 'refused',
      notion: { ...model.notion, _id: sampleId('chapter', 1500), name: 'Last year’s compost offer' },
      _creatorId: ivo.profile._id,
      author: { alias: ivo.profile.alias },
    },
  ],
};
