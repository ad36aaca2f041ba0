import { createStore, type RootStore } from '@/stores/root';
import type { Service } from '../service/testing';

/** The app's stores after a member of the local service has signed in. */
export function signedInStore(service: Service, userId = 1): RootStore {
  const root = createStore();
  signIn(root, service, userId);
  return root;
}

export function signIn({ AuthStore }: RootStore, service: Service, userId: number): void {
  const { access, refresh, user } = service.signIn(userId);
  AuthStore.setJwt(access);
  AuthStore.setRefreshToken(refresh);
  AuthStore.setUserInfo(user);
  AuthStore.signin();
}
