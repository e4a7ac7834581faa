/*
 * Counts the living things of the winning kind on each step and writes them against the number
 * needed, such as 2/3. OnStep waits until the level has loaded, then has ShowWanted look the kind
 * up and draw its icon, and keeps it in _wanted. The last number written stays in _shown, so the
 * label changes only when the count does or when OnLocalize asks for a rewrite.
 */
using System.Globalization;
using Quillmere.Boards;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Levels;

/// <summary>Keeps the thing that wins the level on the screen, and names it while the player points at it. Camps have none.</summary>
public sealed class Component_ToWinStar : Localized
{
    public Component_View_DrawnObjectIcon icon = null!;
    public Label count = null!;

    private MatchObjectDefinition? _wanted;
    private int _shown = -1;

    public void OnHover(bool isOver)
    {
        if (isOver && DrawnObject.CurrentLevel is { LevelComplete: false })
            InLevel_UIEventHandler.Instance.ShowToWinInfoPanel();
        else if (InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.HideToWinInfoPanel();
    }

    /// <summary>
    /// No count of things is -1, so the next step writes the text again in the new language.
    /// </summary>
    public override void OnLocalize(bool Force) => _shown = -1;

    protected override void OnStep()
    {
        if (DrawnObject.CurrentLevel is not { LoadComplete: true } level || (_wanted ??= ShowWanted(level.Data)) is not { } wanted)
            return;

        var needed = level.Data.LevelCompletion_PrefabAmount;
        // With 3 needed, 5 awake still show as 3/3. Once the level is won the number stays full,
        // whatever becomes of the things.
        var there = level.LevelComplete ? needed : Math.Min(CountAwake(wanted), needed);
        if (there != _shown)
            count.Text = CPRConverter.GetNumberByLocalize(string.Create(CultureInfo.InvariantCulture, $"{there}/{needed}"));
        _shown = there;
    }

    private static int CountAwake(MatchObjectDefinition kind)
    {
        var awake = 0;
        if (DrawnObject.DrawnObjectLists.TryGetValue(kind, out var things))
            for (var i = 0; i < things.Count; i++)
                if (!things[i].Dead)
                    awake++;
        return awake;
    }

    private MatchObjectDefinition? ShowWanted(LevelData level)
    {
        // A level whose winning prefab has no definition switches the whole sign off.
        SceneObject.Active = MatchObjectDefinition.Definitions.TryGetValue(level.LevelCompletion_PrefabName, out var wanted);
        if (wanted is not null)
            DrawnObject.CreateIcon_ForView(wanted.PrefabName, icon, anchorToBottomOfBounds: false, removeParticleSystems: true);
        return wanted;
    }
}
