using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>Writes the caption of a tab on both of its looks.</summary>
public sealed class Tab : Localized
{
    [Names(ContentKind.Texts)]
    public string Term = "";

    public Label closed = null!;
    public Label opened = null!;

    public override void OnLocalize(bool Force) => closed.Text = opened.Text = ScriptLocalization.Get(Term);

    protected override void OnEnable() => OnLocalize(Force: true);
}
