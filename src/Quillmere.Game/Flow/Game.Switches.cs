namespace Quillmere.Flow;

// What holds for the whole run, whatever the scene: the player's settings and what the game is doing.
public sealed partial class Game
{
    /// <summary>From the preparation of a scene change until the next scene has been tidied.</summary>
    public static bool IsChangingScenes { get => _state.IsChangingScenes; set => _state.IsChangingScenes = value; }

    public static bool IsShuttingDown { get => _state.IsShuttingDown; set => _state.IsShuttingDown = value; }

    public static bool PausedByPlayer { get => _state.PausedByPlayer; set => _state.PausedByPlayer = value; }

    /// <summary>Screens that are open over the world map or a level.</summary>
    public static int NumModalsShowingOnWorldMap
    {
        get => _state.NumModalsShowingOnWorldMap;
        set => _state.NumModalsShowingOnWorldMap = value;
    }

    /// <summary>Open screens that handle the back key themselves.</summary>
    public static int NumAndroidBackButtonHandlersShowing
    {
        get => _state.NumAndroidBackButtonHandlersShowing;
        set => _state.NumAndroidBackButtonHandlersShowing = value;
    }

    public static bool TutorialOn { get => _state.TutorialOn; set => _state.TutorialOn = value; }

    /// <summary>For children: nothing can be bought with real money.</summary>
    public static bool NoPurchaseModeOn { get => _state.NoPurchaseModeOn; set => _state.NoPurchaseModeOn = value; }

    /// <summary>Taps that use something up ask first.</summary>
    public static bool TapConfirmSettingOn { get => _state.TapConfirmSettingOn; set => _state.TapConfirmSettingOn = value; }

    /// <summary>Dragons in the camp look for work by themselves.</summary>
    public static bool CampAutonomyOn { get => _state.CampAutonomyOn; set => _state.CampAutonomyOn = value; }

    /// <summary>In the camp a merge begins only when a thing is dropped on its like.</summary>
    public static bool CampMergeRequiresOverlapToInitiate
    {
        get => _state.CampMergeRequiresOverlapToInitiate;
        set => _state.CampMergeRequiresOverlapToInitiate = value;
    }

    public static bool CampAllowChainReactions { get => _state.CampAllowChainReactions; set => _state.CampAllowChainReactions = value; }

    /// <summary>In the camp dragons and eggs merge five at a time.</summary>
    public static bool PreferDragonMerge5 { get => _state.PreferDragonMerge5; set => _state.PreferDragonMerge5 = value; }

    // The dialogs of a live event show once a scene.
    public static bool TriggeredEventEligibilityPopup
    {
        get => _state.TriggeredEventEligibilityPopup;
        set => _state.TriggeredEventEligibilityPopup = value;
    }

    public static bool TriggeredEventEntryPopup { get => _state.TriggeredEventEntryPopup; set => _state.TriggeredEventEntryPopup = value; }

    /// <summary>The view of a friend's camp exists.</summary>
    public static bool InCampOther { get => _state.InCampOther; set => _state.InCampOther = value; }

    public static bool IsOnLowQuality { get => _state.IsOnLowQuality; set => _state.IsOnLowQuality = value; }

    public static bool CanMakePurchase => !NoPurchaseModeOn;

    private sealed partial class State
    {
        public bool IsChangingScenes;
        public bool IsShuttingDown;
        public bool PausedByPlayer;
        public int NumModalsShowingOnWorldMap;
        public int NumAndroidBackButtonHandlersShowing;
        public bool TutorialOn = true;
        public bool NoPurchaseModeOn;
        public bool TapConfirmSettingOn;
        public bool CampAutonomyOn = true;
        public bool CampMergeRequiresOverlapToInitiate;
        public bool CampAllowChainReactions = true;
        public bool PreferDragonMerge5;
        public bool TriggeredEventEligibilityPopup;
        public bool TriggeredEventEntryPopup;
        public bool InCampOther;
        public bool IsOnLowQuality;
    }
}
