import { LongList } from '#/ui/lists/LongList';
import { NoRecords } from '#/ui/page/NoRecords';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { QueryContent } from '#/ui/page/QueryContent';
import { AbsenceRow } from './AbsenceRow';
import { useGetAllAbsences } from './useGetAllAbsences';

/** A person's absences of the whole school year. */
export function PersonEmployeeAllAbsences() {
  const { loading, pageTitle, query, absences } = useGetAllAbsences();
  return (
    <PageFrame title={pageTitle} scrolls={false}>
      {loading ? (
        <PageLoading />
      ) : (
        <QueryContent query={query}>
          {() => (
            <LongList
              rows={absences}
              keyExtractor={getId}
              renderItem={(absence) => <AbsenceRow absence={absence} />}
              ListEmptyComponent={<NoRecords style={fill} />}
            />
          )}
        </QueryContent>
      )}
    </PageFrame>
  );
}

const fill = { flex: 1 };
const getId = ({ id }: { id: string }) => id;
