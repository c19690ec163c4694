/** The addresses that a frame has shown. A frame's own history cannot be read or walked from outside. */
export class PageHistory {
  private urls: string[];
  private index = 0;

  constructor(firstUrl: string) {
    this.urls = [firstUrl];
  }

  get state() {
    const { urls, index } = this;
    return { url: urls[index] ?? "", canGoBack: index > 0, canGoForward: index < urls.length - 1 };
  }

  /** The page that the view asked for has arrived, perhaps through a redirect. */
  replace(url: string): void {
    this.urls[this.index] = url;
  }

  visit(url: string): void {
    if (url === this.state.url) return;
    this.index += 1;
    this.urls = [...this.urls.slice(0, this.index), url];
  }

  /** False at either end. */
  move(steps: number): boolean {
    if (this.urls[this.index + steps] === undefined) return false;
    this.index += steps;
    return true;
  }
}
