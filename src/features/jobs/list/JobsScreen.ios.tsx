/*
 * Sets up the iOS stack that holds the job list, its filter pages, the school page and a single
 * job. It starts at the list.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  AVAIL_JOB_LIST_FILTERS_SCREEN,
  AVAIL_JOB_LIST_LOCATION_SCREEN,
  AVAIL_JOB_LIST_ORG_SCREEN,
  AVAIL_JOB_LIST_ROUTE,
  AVAIL_JOB_ROUTE,
  AVAIL_JOB_SCHOOL_INFO,
} from '#/core/routes/routeNames';
import { SpecificJob } from '../job/SpecificJob';
import { SchoolInfo } from '../school/SchoolInfo';
import { AvailJobListFilters } from './filters/AvailJobListFilters';
import { AvailJobListFiltersLocation, AvailJobListFiltersOrg } from './filters/pickers';
import { JobList } from './JobList';

/**
 * Switches off the swipe that goes back, for the list and the job page; the other pages keep the
 * default.
 */
const noSwipeBack = { gestureEnabled: false } as const;

/**
 * The native header is hidden for all pages of the stack; the list, for one, draws its own.
 */
export const JobsScreen = createNativeStackNavigator({
  initialRouteName: AVAIL_JOB_LIST_ROUTE,
  screenOptions: { headerShown: false },
  screens: {
    [AVAIL_JOB_LIST_ROUTE]: { screen: JobList, options: noSwipeBack },
    [AVAIL_JOB_LIST_FILTERS_SCREEN]: AvailJobListFilters,
    [AVAIL_JOB_LIST_LOCATION_SCREEN]: AvailJobListFiltersLocation,
    [AVAIL_JOB_LIST_ORG_SCREEN]: AvailJobListFiltersOrg,
    [AVAIL_JOB_SCHOOL_INFO]: SchoolInfo,
    [AVAIL_JOB_ROUTE]: { screen: SpecificJob, options: noSwipeBack },
  },
}).getComponent();
