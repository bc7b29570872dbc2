export { AndroidImpersonationNavigationButton } from './AndroidImpersonationNavigationButton';
export { IosImpersonationNavigationButton } from './IosImpersonationNavigationButton';
