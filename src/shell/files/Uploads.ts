import { action, observable, observableRef, runInAction } from 'mobx';
import { ImageFileUtil, type UploadFileOptions } from './ImageFileUtil';

/** The fixed place of a file, or a number. */
export type UploadKey = string | number;

/** A file that the platform does not have yet, or a photo whose text it has not recognised yet. */
export type Unfinished = { key: UploadKey } & ({ options: UploadFileOptions } | { fileId: string });

/** A file on its way to the platform, or one that did not get there. */
export class Upload {
  /** From 0 to 1. */
  @observable accessor progress = 0;
  @observable accessor hasFailed = false;
  /** `imagePath` is the original of a photo, until that has been made small. */
  @observableRef accessor options: UploadFileOptions;
  private readonly sending = new AbortController();

  constructor(
    readonly key: UploadKey,
    options: UploadFileOptions,
    private readonly onStored: (fileId: string) => void,
  ) {
    this.options = options;
    void this.send();
  }

  /** Sends the same file once more, so that a bad network does not cost the driver his photo. */
  @action retry() {
    if (!this.hasFailed) return;
    this.hasFailed = false;
    this.progress = 0;
    void this.send();
  }

  /** The file can be sent as it is. A photo that can't even be made smaller is of a kind that the browser can't read. */
  get isSmall() {
    return !this.options.limits;
  }

  /** What its tile shows. A browser needs many seconds to show a large original, and the drawing would wait for that. */
  get picture() {
    return this.isSmall ? this.options.imagePath : undefined;
  }

  stop() {
    this.sending.abort();
  }

  private async send() {
    const onProgress = action((share: number) => {
      this.progress = share;
    });
    const { options } = this;
    const prepare = async (imagePath: string) => {
      // Another try begins with the small photo.
      runInAction(() => {
        this.options = { ...options, imagePath, limits: undefined };
      });
      return !options.prepare || options.prepare(imagePath);
    };
    const { signal } = this.sending;
    const fileId = await ImageFileUtil.uploadFile({ ...options, prepare, onProgress, signal });
    runInAction(() => {
      if (fileId) this.onStored(fileId);
      else this.hasFailed = true;
    });
  }
}

/** The files of one widget that have no id yet. Each has a key of its own, so it keeps its place whatever is redrawn. */
export class Uploads {
  /** In the order in which they were started. */
  @observableRef accessor all: readonly Upload[] = [];
  /** The photos whose text is still being recognised; `isWanted` says whether the form still has the photo. */
  @observableRef accessor readings: readonly { key: string; fileId: string; isWanted: () => boolean }[] = [];
  private started = 0;

  /**
   * Once `isWanted` gives false, nothing is sent and no id is passed on: the form may be about something else by then.
   */
  constructor(private readonly isWanted = () => true) {}

  /** Notes that the text of this photo is being recognised, until the returned function is called. */
  @action beginReading(key: string, fileId: string, isWanted: () => boolean) {
    const reading = { key, fileId, isWanted };
    this.readings = [...this.readings, reading];
    return action(() => {
      this.readings = this.readings.filter((other) => other !== reading);
    });
  }

  get(key: UploadKey) {
    return this.all.find((upload) => upload.key === key);
  }

  /**
   * `onStored` gets the file's id in the action in which the upload leaves the list. A file for a fixed place gives
   * that place as its key, and replaces an earlier one.
   */
  @action start(options: UploadFileOptions, onStored: (fileId: string) => void, key: UploadKey = ++this.started) {
    this.discard(key);
    // The driver may leave while his photo is fetched from the cloud, or while it is being made small.
    if (!this.isWanted()) return;
    const prepare = async () => this.isWanted();
    const upload: Upload = new Upload(key, { ...options, prepare }, (fileId) => {
      if (this.get(key) !== upload) return;
      this.discard(key);
      if (this.isWanted()) onStored(fileId);
    });
    this.all = [...this.all, upload];
  }

  /** Stops the upload and forgets the file. If an id still comes for it, nobody gets it. */
  @action discard(key: UploadKey) {
    this.get(key)?.stop();
    this.all = this.all.filter((upload) => upload.key !== key);
  }
}
