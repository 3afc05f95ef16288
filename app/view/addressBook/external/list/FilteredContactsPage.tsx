import { View } from 'react-native';
import { ContactPages } from './ContactPages';

/** The contacts under some labels. */
export class FilteredContactsPage extends ContactPages<{ screening?: readonly string[] }> {
  componentDidMount() {
    this.found.reload();
    this.hear('refreshContact', this.found.reload);
  }

  protected wanted() {
    return { label: (this.props.screening ?? []).join(' , ') };
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '筛选' })}
        {this.renderFound('还没有符合条件的联系人')}
      </View>
    );
  }
}
