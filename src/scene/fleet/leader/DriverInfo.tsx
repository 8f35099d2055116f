import { CommonRow } from '@/components/CommonRow/CommonRow';
import { DriverForm } from '@/components/driverPapers/DriverForm';
import { MissingRecord } from '@/components/MissingRecord';
import type { TeamDriverRecord } from '@/model/api';
import { AuthApi } from '@/net/services';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';

/** A member's papers, which his leader can only read. They have a form of their own, apart from the leader's papers. */
export default class DriverInfo extends BasePage<{ item: TeamDriverRecord }> {
  private readonly papers = new NeededRecord(
    async () => {
      const record = await AuthApi.getDriverServiceProxyService().getDriverDetail(this.props.item.id);
      return record && new DriverForm({ record, isOnlyRead: true });
    },
    { isUsable: Boolean },
  );

  override fetchData() {
    this.papers.load();
  }

  override renderView() {
    const { missing, value: form } = this.papers;
    return missing ? <MissingRecord {...missing} /> : <CommonRow {...form?.getPageOptions({})} />;
  }
}
