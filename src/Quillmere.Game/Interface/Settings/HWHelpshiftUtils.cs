using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Answers to questions that many players have, and a way to ask.</summary>
public static partial class HWHelpshiftUtils
{
    [Pending]
    public static void ShowHelpshift() { }
}
