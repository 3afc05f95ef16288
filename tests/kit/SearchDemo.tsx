/*
 * Three search bars with different options, each holding its own text and a log of the callbacks
 * it received. The log grows under its bar, so both the order and the number of calls can be read.
 */
import { SearchBar, type SearchBarProps } from '@app/components/searchBar';
import { Component } from 'react';
import { Text, View } from 'react-native';
import { Scenes } from './Scenes';

/** One bar with its own text, which notes what it is told. */
class Bar extends Component<Partial<SearchBarProps>, { value: string; told: string }> {
  state = { value: '', told: '' };

  /**
   * Returns a handler that appends its word, so a content call followed by a search call leaves 内容
   * 搜索 in the log.
   */
  private tell = (word: string) => () => this.setState(({ told }) => ({ told: `${told}${word} ` }));

  render() {
    // The caller's props are spread after the defaults and may replace them. btnClick comes after
    // the spread: a given function is swapped for one that logs 按钮, while a missing one stays
    // undefined. That is why the third bar below can pass an empty function.
    const { value, told } = this.state;
    return (
      <View testID={this.props.placeholder}>
        <SearchBar
          placeholder="请输入搜索内容"
          value={value}
          onChangeText={(text) => this.setState({ value: text })}
          searchContent={this.tell('内容')}
          onSearch={this.tell('搜索')}
          {...this.props}
          btnClick={this.props.btnClick && this.tell('按钮')}
        />
        <Text>{told}</Text>
      </View>
    );
  }
}

const Bars = () => (
  <View style={{ paddingTop: 24 }}>
    <Bar placeholder="请输入你要查找的姓名或电话号码" autoFocus />
    <Bar placeholder="可以为空" notRestrictedSpace hideBackIcon />
    <Bar placeholder="单位名称" btnContent="确定" btnClick={() => {}} popButton hideSearchIcon />
  </View>
);

export const SearchDemo = () => <Scenes first={Bars} />;
