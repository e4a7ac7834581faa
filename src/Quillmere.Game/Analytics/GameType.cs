namespace Quillmere.Analytics;

public enum GameType { Camp, Level, Challange }
