/*
 * Derives the types of school and teacher profiles from the generated type of an assignment, so
 * that they follow its fields.
 */
import type { EmployeeAssignment } from '../operations.generated';

type Present<T> = NonNullable<T>;
/**
 * A key can only be looked up on a type without null, so each level is stripped before the next.
 */
type Employee = Present<Present<Present<EmployeeAssignment['vacancy']>['absence']>['employee']>;

/** What a district tells substitutes of a school. */
type SchoolProfile = Present<Present<EmployeeAssignment['location']>['infoProfile']>;

/**
 * What opening a file takes: the URL, and the name by whose ending useProfileFiles tells a PDF
 * from a picture.
 */
export type ProfileFile = Pick<Present<SchoolProfile['mapFileUpload']>, 'originalFileDownloadUrl' | 'uploadedFileName'>;
export type Faq = Present<Present<SchoolProfile['infoProfileFaqs']>[number]>;
export type Contact = Present<Present<SchoolProfile['infoProfileContacts']>[number]>;

/**
 * Adds the id and name by which InfoProfile finds and titles a school.
 */
export interface LocationInfoProfile
  extends Pick<SchoolProfile, 'welcomeMessage' | 'policies' | 'infoProfileFaqs' | 'infoProfileContacts'> {
  locationId: string;
  locationName: string;
  schoolImageFileUpload: ProfileFile | null;
  mapFileUpload: ProfileFile | null;
}

/** What a teacher tells them of the classroom. */
export interface EmployeeInfoProfile
  extends Pick<Present<Employee['infoProfile']>, 'welcomeMessage' | 'policies' | 'infoProfileFaqs'> {
  employeeFirstName: string;
  mapFileUpload: ProfileFile | null;
}
