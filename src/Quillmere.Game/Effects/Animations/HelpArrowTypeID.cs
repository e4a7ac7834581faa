namespace Quillmere.Effects;

/// <summary>What a pointer arrow points at.</summary>
public enum HelpArrowTypeID
{
    NONE,
    ExitLevel,
    LevelWinGoal,
    InWorld_Generic,
    TomeTipPointer,
    MapButton,
    QuestStar,
    ScrollLock,
    ShopButton,
    DragonBook,
    Friends,
}
