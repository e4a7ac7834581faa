namespace Quillmere.Languages;

/// <summary>A part of the scene that is told when the player changes the language.</summary>
public interface ILocalized
{
    void OnLocalize(bool Force);
}
