using System.Globalization;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Services;

namespace Quillmere.Interface;

/// <summary>The interface over a level.</summary>
public sealed partial class InLevel_UIEventHandler : Singleton<InLevel_UIEventHandler>
{
    public Label ScoreLabel_PointsAmount = null!;
    public SceneObject ScorePointsFlyTarget = null!;
    public Component_ObjectInfoBar? ObjectInfoBar;

    /// <summary>The bars that show how much of a cell is healed.</summary>
    public ObjectPool? progressBarPool => field ??= Board.Exists && Board.InWorldUIRoot is { } root
        ? new ObjectPool(root, PrefabDB.kPrefabName_ProgressBar_InWorld_HealLand, Game.InAHomeArea ? 32 : 16)
        : null;

    // For developers.
    public Label? Label_Debug_CameraText;
    public Label? Label_Debug_CameraState;

    [Pending]
    public bool IsAnyShopShowing => false;

    /// <summary>A headline over the board.</summary>
    [Pending]
    public void ShowBanner(string text) { }

    /// <summary>Covers the screen while another scene is loaded.</summary>
    public void ShowLoadTransition(string text) => Game.Instance?.ShowScreenTransition(text);

    public void HideLoadTransition() => Game.Instance?.HideScreenTransition();

    /// <summary>The level has been built. What else lies over it is still to come.</summary>
    [Pending]
    public void CurrentLevelReady()
    {
        if (Game.Instance?.CurrentLevel is not { } level)
            return;

        ScoreLabel_PointsAmount.Text = CPRConverter.GetNumberByLocalize(level.Points.ToString("n0", CultureInfo.InvariantCulture));
        ShowGoals(level.Data);
        ObjectInfoBar?.ClearInfo();
        ObjectInfoBar?.UpdateVisibilityOfInfoBarBasedOnCurrentState(playSound: false);
        zezaHud?.SceneObject.Active = Stage.Find<SleepingGuide>() is null; // she can't be in two places
        if (!level.ShowLevelStartTipAndStartMusic() && !level.Data.IsEventLevel)
            ShowWhatWins();
    }

    // Each lifts the fog from a part of the camp.
    [Pending]
    public void CompletePremiumLandPurchase() { }

    [Pending]
    public void CompletePremiumLandPurchase2() { }

    [Pending]
    public void CompletePremiumLandPurchase3() { }
}
