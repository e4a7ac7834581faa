using Quillmere.Engine;

namespace Quillmere.Languages;

/// <summary>Base of screens and widgets whose texts code sets: they set them again when the language changes.</summary>
public class Localized : Component, ILocalized
{
    public virtual void OnLocalize(bool Force) { }
}
