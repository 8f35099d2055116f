import { CertificationPage } from '@/components/certification/CertificationPage';
import config from '@/model/forms/VesselAuthFormConfig.json';
import type { SceneProps } from '@/shell/base/scenes';
import { resumed } from '@/stores/certification/interruptedForms';
import { VesselForm } from './VesselForm';

export default class VesselAuth extends CertificationPage<SceneProps<'VesselAuth'>> {
  protected readonly form = resumed(new VesselForm({ isReportedOverdue: Boolean(this.props.overdueKey) }));
  protected readonly config = config;
}
