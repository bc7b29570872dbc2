/*
 * Fills the bulletin boards and the inboxes of districts that already hold staff, absences and
 * assignments. Each organisation first gets its own records of the posts, with the placeholders in
 * their text turned into links to file records. Then the people of people.js are looked up as
 * users, and each of their memberships is told something for each role that it has, so one person
 * can get messages in several districts and roles. The notifications come from the shared rules as
 * if they were new, and markEarlier then dates them back.
 */
import { people } from '../people.js';
import { assignedDays, membershipsOf } from '../rules/jobs.js';
import { announceAbsence, notify } from '../rules/notify.js';
import { addDays, at, time, toUtc } from './calendar.js';

const everybody = { admins: { all: true }, employees: { all: true }, replacementEmployees: { all: true } };

const posts = [
  {
    title: 'Schools close at noon on Friday',
    content: '<p>All schools close at <b>12:00</b> on Friday because of the heating. Buses leave at 12:15.</p>',
    isUrgent: true,
    color: '#C62828',
    daysAgo: 0,
  },
  {
    title: 'Flu shots for everybody',
    content:
      '<p>The nurse comes to each school:</p><ul><li>Monday: elementary schools</li><li>Tuesday: middle and high schools</li></ul>',
    isUrgent: true,
    color: '#EF6C00',
    daysAgo: 1,
  },
  {
    title: 'How to take attendance',
    content:
      '<p>A short film for new colleagues:</p><figure class="media"><oembed url="https://www.youtube.com/watch?v=aqz-KE-bpKQ"></oembed></figure><p>Questions? <a href="{{Attendance.pdf}}">Read more</a>.</p>',
    color: '#3D4ED7',
    daysAgo: 3,
  },
  {
    title: 'Thank you, substitutes!',
    content:
      '<p>Breakfast is on us next week.</p><figure class="image"><img src="{{Breakfast.png}}" alt="Breakfast"></figure>',
    color: '#2E7D32',
    daysAgo: 5,
    audience: { replacementEmployees: { all: true } },
  },
  { title: 'Parking behind the gym', content: '<p>The new spaces are open.</p>', color: '#6A1B9A', daysAgo: 9 },
  {
    title: 'Evaluation forms are due',
    content: '<p>Please hand them in by the end of the month.</p>',
    color: '#00838F',
    daysAgo: 12,
    audience: { admins: { all: true } },
  },
];

/** What stands on the bulletin board, and what those whom one can sign in as were told. */
export const messages = { types: ['Post', 'InAppNotification'], fill: addMessages };

function addMessages(district) {
  for (const { id: orgId } of district.all('Organization')) {
    const [author] = district.where('OrgUser', { orgId, isAdmin: true, isSuperUser: false });
    // replace calls this for each placeholder with the whole match and the name inside the braces,
    // so file records arise only for posts that mention a file. {{Breakfast.png}} becomes /files/,
    // the id of the new record and /Breakfast.png.
    const file = (_, uploadedFileName) => {
      const { id } = district.add('FileUpload', { uploadedFileName }, [orgId, uploadedFileName]);
      return `/files/${id}/${uploadedFileName}`;
    };
    for (const { daysAgo, audience = everybody, content, ...post } of posts) {
      const values = {
        content: content.replace(/{{(.*?)}}/g, file),
        orgId,
        authorId: daysAgo === 9 ? null : author.id,
        isPublished: true,
        publishFrom: toUtc(at(addDays(district.today, -daysAgo), time(6, 30))),
        notifyUsers: true,
        audience,
        acknowledgements: {},
        ...post,
      };
      district.add('Post', values, [orgId, post.title]);
    }
  }

  // The users must exist by now: a person without one would give undefined here, and membershipsOf
  // would be called with it.
  const users = people.map((person) => district.where('User', { loginEmail: person.email })[0]);
  for (const user of users) {
    for (const member of membershipsOf(district, user)) {
      if (member.isAdmin) tellAdministrator(district, member);
      if (member.isEmployee) tellEmployee(district, member);
      if (member.isReplacementEmployee) tellSubstitute(district, member);
    }
  }
}

/** Something that was told a while ago is read by now. */
function markEarlier(district, createdLocal, notification) {
  notification.createdUtc = toUtc(createdLocal);
  // Both sides are texts, and a date-time sorts after its own bare date. If today is 2024-05-10,
  // the limit is 2024-05-06: something of 2024-05-05 is viewed, something of 2024-05-06T08:00 is
  // not.
  notification.viewed = createdLocal < addDays(district.today, -4);
}

function tellAdministrator(district, member) {
  for (const absence of district.where('Absence', { orgId: member.orgId })) {
    markEarlier(district, absence.createdLocal, announceAbsence(district, absence, member));
  }
}

function tellEmployee(district, member) {
  for (const absence of district.where('Absence', { employeeId: member.id })) {
    const notification = notify(district, member, 'EMPLOYEE', 'Your absence was saved.', absence);
    markEarlier(district, absence.createdLocal, notification);
  }
}

function tellSubstitute(district, member) {
  // The days are asked for by user, so they may belong to either district; the filter keeps those
  // of this membership. The set makes an assignment of several days one message.
  const ids = new Set(
    assignedDays(district, { id: member.userId })
      .filter(({ orgId }) => orgId === member.orgId)
      .map((day) => day.assignmentId),
  );
  for (const id of ids) {
    const assignment = district.get('Assignment', id);
    // The message is dated by the vacancy that the assignment fills.
    const { createdLocal } = district.get('Vacancy', assignment.vacancyId);
    const notification = notify(district, member, 'REPLACEMENT_EMPLOYEE', `You have assignment #C${id}.`, assignment);
    markEarlier(district, createdLocal, notification);
  }
}
