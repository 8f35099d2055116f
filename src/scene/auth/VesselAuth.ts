import { CertificationPage } from '@/components/certification/CertificationPage';
import config from '@/model/forms/VesselAuthFormConfig.json';
import { resumed } from '@/stores/certification/interruptedForms';
import { VesselForm } from './VesselForm';

export default class VesselAuth extends CertificationPage {
  protected readonly form = resumed(new VesselForm());
  protected readonly config = config;
}
