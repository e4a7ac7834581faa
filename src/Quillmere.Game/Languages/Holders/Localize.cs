using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Texts;
using Quillmere.Engine.Widgets;

namespace Quillmere.Languages;

/// <summary>Shows the text of a term on the label, or the text in the world, of its object.</summary>
public class Localize : Component, ILocalized
{
    [Names(ContentKind.Texts)]
    public string Term = "";

    public virtual void OnLocalize(bool Force)
    {
        if (Get<Label>() is { } label)
            label.Text = ScriptLocalization.Get(Term);
        else if (Get<TextRenderer>() is { } text)
            (text.Text, text.BeginsAtRight) = (ScriptLocalization.Get(Term), LocalizeDetect.IsRight2Left);
    }

    protected override void OnEnable() => OnLocalize(Force: true);
}
