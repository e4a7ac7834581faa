/*
 * Shows how many wins are still missing until the camp opens, but only near the end of that
 * stretch. OnLocalize does all the work, text and visibility alike, and OnStart calls it if a game
 * exists.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Interface;

/// <summary>Counts down the last few levels before the camp opens. Which win opens it is in the sheet of levels.</summary>
public sealed class Component_View_ToUnlockCamp : Localized
{
    public const string k_levelIDThatUnlocksCamp = "Level_Grasslands_2";
    public const int k_numLevelsToUnlockCamp = 6;
    public const int k_numLevelsBeforeWhichDoNotShow = 2;

    public SceneObject m_container = null!;
    public Label m_label = null!;

    protected override void OnStart()
    {
        if (Game.Instance is not null)
            OnLocalize(Force: true);
    }

    public override void OnLocalize(bool Force)
    {
        if (LevelDataManager.LevelData[k_levelIDThatUnlocksCamp] is not { } last)
        {
            ErrorSink.Report("Component_View_ToUnlockCamp cannot find level that unlocks camp in level data: "
                + k_levelIDThatUnlocksCamp);
            Destroy();
            return;
        }

        var won = LevelDataManager.GetNumLevelsWon();
        m_label.Text = ScriptLocalization.Fill("Script/ToUnlockCamp", Digits.Of(k_numLevelsToUnlockCamp - won));
        // Both bounds are exclusive: with 3, 4 or 5 wins the label reads 3, 2 or 1, and with 2 or
        // 6 it is hidden. Once the unlocking level has been completed, it is hidden whatever the
        // count.
        m_container.Active = SceneObject.Active = won is > k_numLevelsBeforeWhichDoNotShow and < k_numLevelsToUnlockCamp
            && !last.EverCompleted;
    }
}
