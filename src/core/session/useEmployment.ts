import { use } from 'react';
import { UserContext } from './contexts';

/** The membership that counts where only one can: the first as an employee. */
export const useEmployment = () => use(UserContext)?.orgUsers?.find((orgUser) => orgUser?.isEmployee) ?? undefined;
