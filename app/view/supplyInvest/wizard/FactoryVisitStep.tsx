import { SupplyInvestApi } from '@app/services/api/SupplyInvestApi';
import { ask } from '@app/services/request/ask';
import { type Needed, photos, type Values } from '../form/InvestForm';
import { InvestStep } from './InvestStep';

const isNecessary = true;

const rows = [
  photos('investScenesPics', '考察人员到厂考察现场工作照片', { fileName: '考察现场工作照片', isNecessary }),
  photos('workingScenesPics', '工厂全貌照片', { isNecessary }),
  photos('produceMachinesPics', '生产设备照片', { isNecessary }),
  photos('producingPics', '生产中的产品照片', { fileName: '产品照片', isNecessary }),
  photos('storehousePics', '成品库房照片', { isNecessary }),
  photos('materialRoomPics', '原材料库房照片'),
  photos('otherPics', '其他优秀或不足之处照片', { fileName: '优秀与不足照片' }),
];

const needed = rows.slice(0, 5).map(({ key, label }): Needed => [key, label]);

/** Where the supplier makes its goods. */
export class FactoryVisitStep extends InvestStep {
  protected title = '生产工厂考察';
  protected mark = 5;
  state = this.begin({});

  protected record = this.loaded<Values>({
    url: () => SupplyInvestApi.productFactoryInvest,
    body: () => this.ids,
    read: (data) => ({ ...this.ids, ...data }),
    arrived: this.fill,
  });

  protected rows = () => rows;
  protected needed = () => needed;
  protected save = (body: Values) =>
    ask({ url: SupplyInvestApi.productFactoryInvest_submit, by: 'post', body });
}
