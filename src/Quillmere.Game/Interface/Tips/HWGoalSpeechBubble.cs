using System.Globalization;
using Quillmere.Boards;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>What wins the level, and how many of it.</summary>
public sealed class HWGoalSpeechBubble : SpeechBubble
{
    public Component_View_DrawnObjectIcon icon = null!;
    public Label countLabel = null!;

    /// <param name="objPrefabName">Makes no difference: the level knows what wins it.</param>
    /// <param name="count">How many of it.</param>
    public void SetInfo(string objPrefabName, int count)
    {
        _ = objPrefabName;
        if (Game.Instance?.CurrentLevel is { } level)
            DrawnObject.CreateIcon_ForView(level.Data.LevelCompletion_PrefabName, icon, anchorToBottomOfBounds: false,
                removeParticleSystems: true);
        countLabel.Text = CPRConverter.GetNumberByLocalize(count.ToString(CultureInfo.InvariantCulture));
    }
}
