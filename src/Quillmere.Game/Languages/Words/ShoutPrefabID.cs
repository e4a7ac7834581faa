namespace Quillmere.Languages;

/// <summary>The looks of shouts: names of templates.</summary>
public enum ShoutPrefabID
{
    FloatingTextPro_ShoutRed,
    FloatingTextPro_ShoutYelloPurple,
}
