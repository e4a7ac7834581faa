/*
 * Answers taps on the parts of the level panel with a popup about them. The handlers read the
 * _level that ShowForLevel has set, choose the texts for a camp or a level, and hand them to
 * Explain, which builds a popup with one button. The reward handlers go through ExplainSlot, which
 * shows what ShowRewards last put into _slots.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Levels;

// Whatever the panel shows explains itself when it is tapped.
public sealed partial class Component_View_LevelInfoPanel
{
    private const string Okay = "Script/Button_Okay";

    public void TimeDragonPowerClicked()
    {
        if (_level.IsAHomeArea)
        {
            // A camp can lack HomeStats; then there is no number to fill in and a text of its own
            // is used.
            var power = _level.HomeStats is { } camp
                ? Digits.InReadingOrder(Text("Script/Dialog_LevelInfo_DragonPower_TallyA"),
                    Text("Script/Dialog_LevelInfo_DragonPower_TallyB"))
                    .Replace("{DRAGONPOWER}", Digits.Grouped(camp.m_dragonPower), StringComparison.Ordinal)
                : Text("Script/Dialog_LevelInfo_DragonPower_None");
            Explain(Text("Script/TotalDragonPower"), power, "Script/Button_Right", Kind(PrefabDB.kPrefabName_DragonPower), withRays: true);
            return;
        }

        // Formatted in either case, but shown only if the level was ever completed, since there is
        // no best time before that.
        var best = Timer.GetDisplayString(_level.BestTime, addLeadingZeros: false);
        var time = _level.EverCompleted
            ? Digits.InReadingOrder($"[63020B]{Text("Script/Dialog_LevelInfo_FastestTime_Tally")}[-]", $"[D832D6]{best}[-]")
                + (LocalizeDetect.IsRight2Left ? "" : "!")
            : Text("Script/Dialog_LevelInfo_FastestTime_None");
        Explain(Text("Script/Dialog_LevelInfo_FastestTime_Title"), time, Okay, Kind(PrefabDB.kPrefabName_Time), withRays: false);
    }

    public void PointsClicked()
    {
        // The first case that fits wins. Both camp cases stand before EverCompleted, so a camp
        // gets the home score texts whatever that property says, and the camp with stats must
        // precede the one without. Where there is no score, 0 goes through the same filling.
        var (term, points) = _level switch
        {
            { IsAHomeArea: true, HomeStats: { } camp } => ("Script/Dialog_LevelInfo_HomeScore_Tally", camp.m_runningScore),
            { IsAHomeArea: true } => ("Script/Dialog_LevelInfo_HomeScore_None", 0),
            { EverCompleted: true } => ("Script/Dialog_LevelInfo_Points_Tally", _level.HighScore),
            _ => ("Script/Dialog_LevelInfo_Points_None", 0),
        };
        Explain(Text(_level.IsAHomeArea ? "Script/Dialog_LevelInfo_HomeScore_Title" : "Script/Dialog_LevelInfo_Points_Title"),
            MapTexts.Fill(term, "{HIGHSCOREPOINTS}", Digits.Grouped(points)), Okay, Kind(PrefabDB.kPrefabName_Points), withRays: false);
    }

    public void RewardHealProgressClicked()
    {
        if (_level.IsAHomeArea)
        {
            var land = _level.HomeStats is { } camp
                ? MapTexts.Fill("Script/Dialog_LevelInfo_HealedLand_Tally", "{TOTALHEALEDLAND}", Digits.Of(camp.m_healedLand))
                : Text("Script/Dialog_LevelInfo_HealedLand_None");
            Explain(Text("Script/Dialog_LevelInfo_HealedLand_Title"), land, Okay, Kind(PrefabDB.kPrefabName_HomeInfo_HealLand),
                withRays: false);
            // A camp has no reward for wins, so the part below is for levels only.
            return;
        }

        // Kind gives null for an empty reward name. Replace then takes the {REWARDNAME} mark out
        // of the text, and Explain gets no thing to show.
        var (wins, reward) = (_level.GetWinsNeededForNextReward(), Kind(_level.GetProgressRewardPrefabName()));
        // Only exactly 1 takes the singular; 0 and 2 both take the plural.
        var term = wins == 1 ? "Script/Dialog_MultiWinReward_Body_Singular" : "Script/Dialog_MultiWinReward_Body_Plural";
        var body = MapTexts.Fill(term, "{WINSNEEDED}", Digits.Of(wins)).Replace("{REWARDNAME}", reward?.Name, StringComparison.Ordinal);
        Explain(Text("Script/Dialog_MultiWinReward_Progress"), body, "Script/Button_Sweet", reward, withRays: true);
    }

    public void Reward1Clicked() => ExplainSlot(0);

    /// <summary>
    /// The middle slot, which holds the best dragon of a camp or the free egg of a level.
    /// </summary>
    public void Reward2Clicked() => ExplainSlot(1);

    public void Reward3Clicked() => ExplainSlot(2);

    private static string Text(string term) => ScriptLocalization.Get(term);

    /// <summary>
    /// Adds the popup with STACK. Both callbacks are null, as nothing in the panel has to follow
    /// when the popup is closed.
    /// </summary>
    private static void Explain(string header, string body, string buttonTerm, MatchObjectDefinition? thing, bool withRays) =>
        PopupManager.Show(
        ModalGeneric1ButtonDefinition.Presets.Simple1Button(
            header, body, Text(buttonTerm), obscureScreen: true, thing, withRays, modalClosedCallback: null, confirmCallback: null),
        PopupAdditionMode.STACK);

    private void ExplainSlot(int slot)
    {
        // FillSlot hides the icon of an empty slot, so a tap that arrives here without a thing is
        // reported. Rays need a rareness above 1: a value of 2 gets them, while 1 or a thing
        // without rarity doesn't.
        if (_slots[slot] is { } thing)
            Explain(thing.Name, thing.DescriptionShort_Base, Okay, thing,
                withRays: thing.Rarity is { Rareness: var rareness } && (int)rareness > 1);
        else
            ErrorSink.Report("Trying to show info for a null DrawnObject in the Reward Items / Best Dragons array.");
    }
}
