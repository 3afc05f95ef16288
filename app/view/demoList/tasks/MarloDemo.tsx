import { BasePage } from '@app/components/base';
import { View } from 'react-native';
import { IconButtonBar } from './IconButtonBar';

/** A bar of buttons with pictures. */
export class MarloDemo extends BasePage<'deliveryCheckRoom'> {
  render() {
    const { arrowUpGray, ic_myCollection } = this.Images;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '测试' })}
        <IconButtonBar
          listStyle={{ marginTop: 20 }}
          data={[
            { name: '查看附件', imageType: 'right', imageSource: arrowUpGray.source },
            { name: '收藏', imageType: 'left', imageSource: ic_myCollection.source },
            { name: '小一条' },
          ]}
        />
      </View>
    );
  }
}
