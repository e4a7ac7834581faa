using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;

namespace Quillmere.Languages;

/// <summary>Keeps the digits of its object's label in those of the language.</summary>
public sealed class LocalizeNumeric : Localize
{
    public Label? lab;

    public override void OnLocalize(bool Force)
    {
        lab ??= Get<Label>();
        if (lab is not null)
            lab.Text = LanguageSource.languageIndex == Language.Persian
                ? CPRConverter.ToPRNumber(lab.Text)
                : CPRConverter.ToEnglishNumber(lab.Text);
    }
}
