using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;

namespace Quillmere.Languages;

/// <summary>Shows the picture of the language; the first one for languages without their own.</summary>
public sealed class LocalizeSprite : Localize
{
    public Image? sp;

    /// <summary>By language slot.</summary>
    public Picture[] spritelanguage = [];

    public override void OnLocalize(bool Force)
    {
        sp ??= Get<Image>();
        if (sp is null || spritelanguage.Length == 0)
            return;

        var slot = LanguageSource.languageIndex;
        sp.Picture = spritelanguage[slot < spritelanguage.Length ? slot : 0];
    }
}
