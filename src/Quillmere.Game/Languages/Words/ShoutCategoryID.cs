namespace Quillmere.Languages;

/// <summary>Why a creature calls out.</summary>
public enum ShoutCategoryID
{
    EnemyAppear,
    UserDirect,
    BattleCry,
    Hi,
}
