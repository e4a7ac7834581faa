using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Privacy;

/// <summary>Says which <see cref="Phrase"/> the label of its object shows.</summary>
public sealed class PhraseLabel : Component
{
    public string Key = "";

    public void Fill() => Get<Label>()?.Text = Translator.Instance.GetPhrase(Key);
}
