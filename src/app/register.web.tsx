import { registerRootComponent } from 'expo';
import type { ComponentType } from 'react';
import './laterCode';

/** In the browser `?gallery` shows the kit in place of the app. */
export const register = (App: ComponentType) => {
  const topic = new URLSearchParams(location.search).get('gallery');
  if (topic === null) return registerRootComponent(App);
  void import('./GalleryApp').then(({ GalleryApp }) => registerRootComponent(() => <GalleryApp topic={topic} />));
};
