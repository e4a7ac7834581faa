namespace Quillmere.Analytics.OwnSdk;

public enum BufferType { SYNC, ASYNC }
