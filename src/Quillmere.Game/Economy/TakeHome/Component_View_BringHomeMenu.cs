using System.Numerics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Analytics.Vendors;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.DevTools;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>The menu of things to take home after a win. Gems are taken with each pick, and given back with it.</summary>
public sealed class Component_View_BringHomeMenu : Component
{
    private const float LeastWidth = 1280;
    private const float WidestRow = 1650; // the half of a fifth card says that it scrolls
    private const float Margins = 140;
    private const float RoomForDragons = 620;

    public Component_View_UITransition transition = null!;
    public Widget book = null!;
    public ScrollView window = null!;

    /// <summary>They cheer beside the book, where the screen is wide enough.</summary>
    public SceneObject dragons = null!;

    public SceneObject chestCorner = null!;

    /// <summary>Says what to do, then tells of the entry under the pointer.</summary>
    public Label hint = null!;

    /// <summary>It says whether anything goes home, and is red while the presents would be left behind.</summary>
    public Button done = null!;

    public Label doneText = null!;

    private static State _state = new();

    public static List<Component_View_BringHomeMenuItem> View_MenuItems => _state.Items;

    public static int s_numSelected => _state.NumSelected;

    /// <summary>The player is choosing.</summary>
    public static bool IsOpen => _state.IsOpen;

    private static InLevel_UIEventHandler Hud => InLevel_UIEventHandler.Instance;

    /// <summary>Shows nothing when there is nothing to offer.</summary>
    public static void TriggerBringHomeMenu()
    {
        var level = Game.Instance!.CurrentLevel!;
        var allowed = LevelDataManager.GetNumPickAndChooseRewardsAllowed();
        if (allowed < 1)
        {
            ErrorSink.Report(
                $"Trying to add rewards to Take Home menu, but the level says it has a max of: {allowed}. We shouldn't have gotten here.");
            level.BringHomeMenuDone();
            return;
        }

        GoalManager.InitActiveGoalsWithSaveFileData(Globals.k_homeLevelID); // entries say what the camp's goals want
        Show(level.OpenOffer());
    }

    public static void Show(List<TakeHomeOffer.Entry> entries)
    {
        if (entries.Count == 0)
            return;

        var (menu, grid) = (Hud.BringHomeMenu_Container, Hud.BringHomeMenu_Grid);
        _state.IsOpen = true;
        menu.transition.Show();
        foreach (var entry in entries)
            AddMenuItem(grid, entry);
        var row = Math.Min(entries.Count * grid.CellWidth + 2 * menu.window.Padding, WidestRow);
        menu.window.Get<Widget>()!.Width = row;
        menu.book.Width = Math.Max(row + Margins, LeastWidth);
        menu.window.ResetPosition();
        UpdateNumSelected(0);
    }

    public static void HideMenu()
    {
        _state.IsOpen = false;
        Hud.BringHomeMenu_Container.transition.Hide();
    }

    public static void UpdateNumSelected(int delta)
    {
        _state.NumSelected += delta;
        Hud.BringHomeMenu_SelectedObjectCount.Text = $"{Digits.Of(s_numSelected)}/{Digits.Of(View_MenuItems.Count)}";
        var menu = Hud.BringHomeMenu_Container;
        menu.doneText.Text = ScriptLocalization.Get(s_numSelected > 0 ? "Script/TakeHome_Take" : "Script/TakeHome_Nothing");
        menu.done.ShowAsWarning(menu.doneText, warns: s_numSelected == 0);
    }

    public static void UpdateAffordabilityOfAllItems() => View_MenuItems.ForEach(static item => item.UpdateAffordability());

    public static List<Component_View_BringHomeMenuItem> GetSelectedItems() => View_MenuItems.FindAll(static item => item.m_selected);

    /// <summary>The names on the entries that the player has chosen, in their order.</summary>
    public static List<string> GetSelectedLabels() => GetSelectedItems().ConvertAll(static item => item.nameLabel.Text);

    /// <summary>What waits to be taken home already, and what is picked now; none when nothing is.</summary>
    public static SaveData_BringHome? GetSaveDataObject() => GetSelectedItems().Count > 0 ? HWSaveLoad.LoadBringHomeData() : null;

    public static void TrackSelectedPurchases()
    {
        var level = Game.Instance!.CurrentLevel!;
        var bought = GetSelectedItems().FindAll(static item => item.Price > 0);
        foreach (var item in bought)
            Track.SpendGems(level.ID, item.Price, "Take Home: " + Track.GetDrawnObjDisplayName(item.m_drawnObjectDef));
        VisitReports.FinishLevel(level, bought.ConvertAll(static item => item.m_drawnObjectDef.PrefabName));
    }

    public static void SceneChangeCleanup() => Reset();

    /// <summary>Fetches it from behind the backdrop, for a chest flies to it.</summary>
    public void HoldChestButton()
    {
        if (Component_View_VictoryChestsEntryButton.GetChestTransform() is not { } button)
            return;

        button.SetParent(chestCorner);
        button.LocalPosition = Vector3.Zero;
    }

    internal static void Reset() => _state = new State();

    protected override void OnEnable() => Game.NumAndroidBackButtonHandlersShowing++;

    protected override void OnStep()
    {
        dragons.Active = Stage.Widgets.Root?.Width >= book.Width + RoomForDragons;
        if (!Game.AndroidBackButtonOrESCPressed || Game.IsModalShowingInLevel)
            return;

        ConsoleCommands.TEST_SimulateAndroidBackButtonPress = false;
        Hud.DoneWithBringHomeMenuClicked();
    }

    protected override void OnDisable() =>
        Game.NumAndroidBackButtonHandlersShowing = Math.Max(0, Game.NumAndroidBackButtonHandlersShowing - 1);

    private static void AddMenuItem(Grid grid, TakeHomeOffer.Entry entry)
    {
        var card = PrefabDB.GetPrefab(PrefabDB.kPrefabName_View_BringHomeMenuItem)!.Create(grid.SceneObject)!;
        var item = card.Get<Component_View_BringHomeMenuItem>()!;
        View_MenuItems.Add(item);
        item.SetInfo(entry.Thing, entry.Kind, entry.IsFree, entry.Count);
    }

    private sealed class State
    {
        public readonly List<Component_View_BringHomeMenuItem> Items = [];
        public int NumSelected;
        public bool IsOpen;
    }
}
