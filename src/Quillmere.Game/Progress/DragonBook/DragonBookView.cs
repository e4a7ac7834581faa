/*
 * Shows the dragon book as a dialog whose tabs and portraits are cloned from templates.
 * InitFromDefinition hands control to a DragonBookController, while the view holds the tabs, the
 * current portraits and the active tab, and offers the methods that fill and switch them. Tabs are
 * cloned with InstantiateTabs before they can be looked up or switched; RefreshItems then replaces
 * the portraits of a page. Enabling and disabling keep the global count of back button handlers
 * and the gyro effect in step with the dialog.
 */
using Quillmere.Boards;
using Quillmere.DevTools;
using Quillmere.Devices;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Timelines;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Progress;

/// <summary>The dragon book: a bookmark for each breed, and a page of portraits. The queue keeps it between openings.</summary>
public sealed class DragonBookView : Component, IModalDialog
{
    public const string TemplateName = "ModalDragonBook_v2";

    public Template tabPrefab = null!;
    public Template itemPrefab = null!;
    public SceneObject tabContainer = null!;
    public SceneObject contentContainer = null!;
    public Image stripSprite = null!;
    public Grid tabGrid = null!;
    public Grid contentGrid = null!;
    public Label titleLabel = null!;
    public Label headingLabel = null!;
    public Label discoveriesLabel = null!;
    public Label dragonPowerLabel = null!;
    public ScrollView tabScrollView = null!;
    public ScrollView contentScrollView = null!;

    /// <summary>Stands on a page without entries.</summary>
    public SceneObject emptyPage = null!;

    /// <summary>The leaf that turns over between two breeds.</summary>
    public Timeline leaf = null!;

    /// <summary>Portraits further along appear with the last of these.</summary>
    private const int PortraitsInView = 6;

    /// <summary>
    /// Made by the first InitFromDefinition and reused by later ones, so it is null in a view that
    /// was never initialised.
    /// </summary>
    private DragonBookController? _controller;

    public DragonBookTabView[] tabs { get; private set; } = [];

    /// <summary>
    /// Null before the first page and after ClearItems; a page without entries has an empty array
    /// instead. GetItem finds nothing in either case.
    /// </summary>
    public DragonBookItemView[]? items { get; private set; }

    public DragonBookTabView? activeTab { get; private set; }

    protected override void OnEnable()
    {
        // A count and not a flag, since several handlers may show at once; OnDisable takes this
        // one back.
        Game.NumAndroidBackButtonHandlersShowing++;
        Get<GyroReflectionOffsetController>()?.Enabled = true;
    }

    protected override void OnStep()
    {
        if (!Game.AndroidBackButtonOrESCPressed)
            return;

        // Takes back a simulated press before closing, so that the flag doesn't stay set for a
        // later step.
        ConsoleCommands.TEST_SimulateAndroidBackButtonPress = false;
        OnClose();
    }

    protected override void OnDisable()
    {
        // Held at zero: a count of -1 would make the next OnEnable arrive at 0 while a handler is
        // showing.
        Game.NumAndroidBackButtonHandlersShowing = Math.Max(0, Game.NumAndroidBackButtonHandlersShowing - 1);
        Get<GyroReflectionOffsetController>()?.Enabled = false;
    }

    protected override void OnDestroy() => _controller?.Destroy();

    public void InitFromDefinition(ModalDialogDefinition def) => (_controller ??= new DragonBookController(this)).Show();

    public void OnClose()
    {
        NativeRefral.openedOtherToptips = false;
        Get<Component_View_UITransition>()?.Hide();
    }

    public DragonBookTabView[] InitTabs(int count) => InstantiateTabs(count);

    public DragonBookTabView[] InstantiateTabs(int count) => tabs = Instantiate<DragonBookTabView>(tabPrefab, tabContainer, tabGrid, count);

    public DragonBookItemView[] RefreshItems(int count)
    {
        // The old portraits go first, because InstantiateItems overwrites the array through which
        // they are found.
        ClearItems();
        return InstantiateItems(count);
    }

    public DragonBookItemView[] InstantiateItems(int count)
    {
        items = Instantiate<DragonBookItemView>(itemPrefab, contentContainer, contentGrid, count);
        // Portraits 0 to 5 get turns 0 to 5, and later ones share turn 6, so a long page doesn't
        // keep its end waiting. The turns are set before the next loop activates the portraits.
        for (var i = 0; i < count; i++)
            items[i].Get<Entrance>()?.Turn = Math.Min(i, PortraitsInView);
        foreach (var item in items)
            item.SceneObject.Active = true;
        emptyPage.Active = count == 0;
        // A new page starts at its beginning, not where the last one was scrolled to.
        contentScrollView.SetDragAmount(0, 0);
        return items;
    }

    public void ClearItems()
    {
        foreach (var item in items ?? [])
        {
            // Hidden first, so that an old portrait doesn't stand among the new ones even if its
            // destruction takes effect later.
            item.SceneObject.Active = false;
            item.SceneObject.Destroy();
        }

        // Forgotten, so that a second call finds nothing to destroy again.
        items = null;
    }

    /// <summary>Answers the tab that is open afterwards: only a discovered breed can be turned to.</summary>
    public DragonBookTabView? SwitchTab(DragonBookTabView tab)
    {
        // A refused tab changes nothing, and the caller notices by getting the former tab back, or
        // null when none was open.
        if (tab == activeTab || tab.state != DragonBookTabView.State.Unfocused)
            return activeTab;

        // The first tab opens without a turning leaf or its sound, as there is no page to turn
        // from.
        if (activeTab is not null)
        {
            activeTab.SetState(DragonBookTabView.State.Unfocused);
            leaf.Play("Turn");
            AudioManager.Instance.Play(AudioManager.Instance.SFX_Bundle_PageFlipSound, BundlePlayTypeID.Random);
        }

        tab.SetState(DragonBookTabView.State.Focused);
        return activeTab = tab;
    }

    public void SetStats(int dragonPower, int discovered)
    {
        var (power, found) = (ScriptLocalization.Get("Script/TotalDragonPower"), ScriptLocalization.Get("Script/DragonBook_Discoveries"));
        var isRightToLeft = LocalizeDetect.IsRight2Left;
        // Right-to-left text puts the number before the term and takes it from Digits.Of;
        // otherwise a term "Power" with 1200 reads "Power: 1200".
        dragonPowerLabel.Text = isRightToLeft ? $"{Digits.Of(dragonPower)}:{power}" : $"{power}: {dragonPower}";
        discoveriesLabel.Text = isRightToLeft ? $"{Digits.Of(discovered)}: {found}" : $"{found}: {discovered}";
    }

    public void SetStrip(string spriteName) => stripSprite.PictureName = spriteName;

    public void SetHeading(string breedName) =>
        headingLabel.Text = ScriptLocalization.Fill("Dialogs/DragonBook_YourDragonsBreed", breedName);

    /// <summary>
    /// Null for an unknown id, whereas the lookup by index throws outside the array.
    /// </summary>
    public DragonBookTabView? GetTab(string id) => Array.Find(tabs, tab => tab.id == id);

    public DragonBookTabView GetTab(int index) => tabs[index];

    public DragonBookTabView[] GetTabs() => tabs;

    public DragonBookTabView? GetActiveTab() => activeTab;

    public DragonBookItemView[]? GetItems() => items;

    public DragonBookItemView? GetItem(ulong guid) => Array.Find(items ?? [], item => item.id == guid);

    /// <summary>Lets the light slide over the frame of an entry while the device is turned.</summary>
    public void UpdateGyroTextures(DragonBookItemView item) => SetFrameObjects(GetRarityFrameObject(item));

    /// <summary>
    /// Other rarities give null, which SetFrameObjects passes over.
    /// </summary>
    public static SceneObject? GetRarityFrameObject(DragonBookItemView item) => item.breedRarity switch
    {
        RarityID.Premium or RarityID.Event => item.frameGold,
        RarityID.Rare => item.frameSilver,
        _ => null,
    };

    public void SetFrameObjects(SceneObject? frame)
    {
        if (frame is not null)
            Get<GyroReflectionOffsetController>()?.InitTextures(frame.Children);
    }

    /// <summary>
    /// The template must carry a T, because callers use the entries without a null check. The array
    /// keeps the order of creation.
    /// </summary>
    private static T[] Instantiate<T>(Template template, SceneObject container, Grid grid, int count) where T : Component
    {
        var made = new T[count];
        for (var i = 0; i < count; i++)
        {
            var node = template.Create(container);
            node.SetLayer(container.Layer);
            made[i] = node.Get<T>()!;
        }

        // Laid out once, after the loop, when the whole batch is in the container.
        grid.Enabled = true;
        grid.Reposition();
        return made;
    }
}
