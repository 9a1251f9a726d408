import { t } from '../../../i18n';
import { GroupAvatar } from '../../../main/components/avatars/GroupAvatar';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { RowText } from '../../../main/components/rows/RowText';
import { HighlightedText } from '../../../main/components/text/HighlightedText';
import { Colors } from '../../../main/theme';
import type { Group } from '../../../models/group';
import type { Institution } from '../../../models/institution';

const mark = { color: Colors.linkBlue };
const describeMembers = (count?: number) => !!count && `${count} ${t('messaging.search.account', { count })}`;

export function GroupCard({ group, query }: { group: Group; query?: string }) {
  const { acronym = '', institution, membersCount } = group;
  const marked = { query, markStyle: mark };
  return (
    <>
      <GroupAvatar group={group} size={40} />
      <RowText
        title={<HighlightedText {...marked}>{acronym.toUpperCase()}</HighlightedText>}
        subtitle={
          <HighlightedText {...marked}>
            {[describeMembers(membersCount), institution?.shortestName].filter(Boolean).join(' · ')}
          </HighlightedText>
        }
      />
    </>
  );
}

export function InstitutionCard({ institution, query }: { institution: Institution; query?: string }) {
  const { name, code, membersCount } = institution;
  const marked = { query, markStyle: mark };
  return (
    <>
      <IconTolvix name="clinic_circle" size={40} color={Colors.wood} />
      <RowText
        title={<HighlightedText {...marked}>{name}</HighlightedText>}
        subtitle={
          <HighlightedText {...marked}>
            {[code, describeMembers(membersCount)].filter(Boolean).join(' - ')}
          </HighlightedText>
        }
      />
    </>
  );
}
