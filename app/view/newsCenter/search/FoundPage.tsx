import { BasePage } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { View } from 'react-native';
import type { FoundSection } from './categories';
import { SearchResultSection } from './SearchResultSection';

interface FoundPageParams {
  title?: string;
}

/** A page of results that is opened with what it looks for. */
export abstract class FoundPage<P> extends BasePage<'newsCenter', P & FoundPageParams> {
  protected abstract ask(): Promise<FoundSection[]>;
  protected onMore?: (category: string) => void;

  private found = this.loaded<FoundSection[]>({ from: () => this.ask() });

  componentDidMount() {
    this.life.endsWith(afterInteractions(this.found.load).cancel);
  }

  render() {
    const { title } = this.props as FoundPageParams;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: title ?? this.config.Information.searchResult })}
        {this.found.render((data) => (
          <SearchResultSection
            data={data}
            isLoading={this.found.isAsking}
            onRefresh={this.found.refresh}
            onMore={this.onMore}
          />
        ))}
        {this.renderLoading()}
      </View>
    );
  }
}
