export { absenceV2Reducer } from './engine';
