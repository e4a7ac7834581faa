using Quillmere.Engine;

namespace Quillmere.Languages;

/// <summary>Shows one set of objects in right-to-left languages and another in all others.</summary>
public sealed class LocalizeActiveObject : Localize
{
    public SceneObject[] _gameObjectFR = [];
    public SceneObject[] _gameObjectEnglish = [];

    public override void OnLocalize(bool Force)
    {
        foreach (var shown in _gameObjectFR)
            shown.Active = LocalizeDetect.IsRight2Left;
        foreach (var shown in _gameObjectEnglish)
            shown.Active = !LocalizeDetect.IsRight2Left;
    }
}
