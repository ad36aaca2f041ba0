import { types } from 'mobx-state-tree';

export const CrewStore = types.model('CrewStore');
