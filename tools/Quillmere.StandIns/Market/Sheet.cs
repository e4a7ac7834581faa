using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Widgets;

namespace Quillmere.StandIns;

/// <summary>What an outside service lays over the game: a plain dialog, in English, that is not part of the content.</summary>
internal sealed class Sheet
{
    private readonly SceneObject _root;
    private readonly SceneObject _book;

    public Sheet(Stage stage, string title, string text, Action closed)
    {
        _root = stage.Templates.Create("Dialog", stage.Widgets.Root!.SceneObject)!;
        _root.Name = "StandIn";
        _root.Get<Panel>()!.Depth = 95;
        _root.Add<Vanishing>().Gone = closed;
        _book = _root.Find("Book")!;
        _book.Find("Title")!.Get<Label>()!.Text = title;
        _book.Find("Close")!.Get<Button>()!.Tapped = Close;
        Text = Add("OfferBody", "Text").Get<Label>()!;
        Text.ResetAnchors();
        (Text.Size, Text.Hold, Text.At, Text.Text) = (new Vector2(1000, 200), Hold.Top, new Vector2(0, 130), text);
    }

    public Label Text { get; }

    public Component Host => _root.Get<Vanishing>()!;

    public SceneObject Add(string template, string name)
    {
        var part = _root.Stage.Templates.Create(template, _book)!;
        part.Name = name;
        return part;
    }

    public void AddButton(string template, string text, float fromTop, Action tapped)
    {
        var button = Add(template, text);
        var face = button.Get<Image>()!;
        (face.Size, face.Hold, face.At) = (new Vector2(760, 148), Hold.Top, new Vector2(0, fromTop));
        button.FindBelow<Label>()!.Text = text;
        button.Get<Button>()!.Tapped = tapped;
    }

    public void Close() => _root.Destroy();

    /// <summary>Keeps the back key from the game below, and tells of the end, also when that comes with the end of the scene.</summary>
    [StepOrder(-100)]
    private sealed class Vanishing : Component
    {
        public Action? Gone;

        protected override void OnStep() => Stage.Input.UseUp(Key.Back);

        protected override void OnDestroy()
        {
            if (!Stage.IsEnding)
                Gone?.Invoke();
        }
    }
}
