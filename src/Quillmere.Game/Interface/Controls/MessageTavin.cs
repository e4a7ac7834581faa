using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>Toasts: a few words that stand for one second. Several can stand at once.</summary>
public sealed class MessageTavin : Component
{
    /// <summary>The code of a message that is shown by itself.</summary>
    public const int Plain = 1000;

    /// <summary>What each toast is made from; it has a label on its root.</summary>
    public Template uILabel = null!;

    private static MessageTavin? _instance;

    /// <summary>None in scenes without dialogs.</summary>
    public static MessageTavin? instance => _instance.OrNone();

    public List<SceneObject> ListPool { get; } = [];

    /// <summary>Shows the text of a term.</summary>
    public static void Toast([Names(ContentKind.Texts)] string term) => instance?.Show(Plain, ScriptLocalization.Get(term));

    public void Show(int code, string message)
    {
        if (ListPool.Find(static toast => !toast.Active) is not { } free)
            ListPool.Add(free = uILabel.Create(SceneObject));
        free.Active = true;
        free.Get<Label>()!.Text = code == Plain ? message : $"code= {code}   message :{message}";
        StartRoutine(TakeAway(free));
    }

    internal static void Reset() => _instance = null;

    protected override void OnCreate() => _instance = this;

    private static IEnumerator<Wait> TakeAway(SceneObject toast)
    {
        yield return Wait.Seconds(1);
        toast.Active = false;
    }
}
