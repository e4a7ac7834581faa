using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Saves;

/// <summary>One line of a list of messages that have arrived.</summary>
public sealed class ItemReceived : Component
{
    public Label text = null!;

    public int index { get; private set; }

    public void Init(string message, int place) => (text.Text, index) = (message, place);
}
