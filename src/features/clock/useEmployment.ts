export { useEmployment } from '#/core/session/useEmployment';
