using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.DevTools;

/// <summary>Logs the characters of its label as codes, to choose what a type face must hold.</summary>
public sealed class CreatTextMeshAzFont : Component
{
    public void creat() => Reports.Info(string.Concat((Get<Label>()?.Text ?? "").Select(static letter => $",{(int)letter:x}")));
}
