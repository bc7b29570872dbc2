export { UrgentPostsBanner } from './UrgentPostsBanner';
