import { BasePage } from '@app/components/base';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface Place {
  code: string;
  name: string;
}

interface ProjectAddress {
  nation: string;
  province: string;
  city: string;
}

interface AddressParams {
  selectAddress: (address: ProjectAddress) => void;
}

interface State {
  level: keyof ProjectAddress;
  projectAddress: ProjectAddress;
}

const atFirst: State = { level: 'nation', projectAddress: { nation: '', province: '', city: '' } };

/** Where a project lies: nation, province and city, one after the other. */
export class SelectProjectAddress extends BasePage<'projectRecord', AddressParams, State> {
  state = atFirst;

  private places = this.pagedRows<Place>({
    url: () => this.apis.getNations,
    body: () => ({}),
    isBare: true,
    isLast: () => true,
    failsWith: 'Error',
    arrived: () => this.setState(atFirst),
  });

  componentDidMount() {
    this.places.reload();
  }

  private choose = ({ code, name }: Place) => {
    const { level } = this.state;
    const projectAddress = { ...this.state.projectAddress, [level]: name };
    if (level === 'city') return this.answer(projectAddress);
    const isNation = level === 'nation';
    this.fetch<Place[]>({
      url: isNation ? this.apis.getProvinces : this.apis.getCitys,
      body: isNation ? { nationCode: code } : { provinceCode: code },
      isBare: true,
      loading: true,
      failed: () => {},
      take: (places) => {
        if (!places?.length) {
          this.toast(isNation ? '选择地址为' : '数据不完整');
          return this.answer(projectAddress);
        }
        this.setState({ level: isNation ? 'province' : 'city', projectAddress });
        this.places.fill(places);
      },
    });
  };

  private answer(projectAddress: ProjectAddress) {
    this.props.selectAddress(projectAddress);
    this.router.jumpPop();
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '选择地址' })}
        {/* Each list begins at its top. */}
        <View key={this.state.level} style={styles.list}>
          {this.renderFlatList({
            ...this.places.list,
            renderItem: ({ item }) => (
              <TouchableOpacity role="button" style={styles.row} onPress={() => this.choose(item)}>
                <Text style={styles.name}>{item.name}</Text>
              </TouchableOpacity>
            ),
            usualRowHeight: 50,
            hideFooter: true,
          })}
        </View>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: {
    minHeight: 50,
    paddingHorizontal: 16,
    justifyContent: 'center',
    backgroundColor: color.container,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: color.divider,
  },
  name: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
});
