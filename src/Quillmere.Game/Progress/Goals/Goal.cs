using System.Globalization;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Progress;

/// <summary>One thing to achieve in a level or camp: it earns a star, or lifts a piece of fog.</summary>
public sealed partial class Goal
{
    public GameActionTypeID GoalType;
    public GoalChainID ChainID = GoalChainID.NONE;

    /// <summary>For so many gems the player may complete the goal at once; 0 doesn't offer it.</summary>
    public int SkipCostGems = -1;

    /// <summary>Which fallen star replaces the usual reward; -1 for none.</summary>
    public int OverrideStarRewardIndex = -1;

    /// <summary>The place in its chain, from 1.</summary>
    public int ChainQuestNumber;

    public int TimesToComplete = 1;
    public int TimesDoneSoFar;
    public bool m_completed;

    /// <summary>The player has read what the goal is about.</summary>
    public bool EverViewed;

    public string LevelID = "";
    public string m_locKey_text = "";
    public string m_locKey_helpText = "";

    /// <summary>Unique within the level; saves know the goal by it.</summary>
    public string LocalID = "";

    /// <summary>The fog that the goal lifts; such a goal earns no star.</summary>
    public FogGroupID FogGroup;

    /// <summary>The kind of object that counts; empty where a category does.</summary>
    public string PrefabName = "";

    /// <summary>ANY counts every object.</summary>
    public CategoryID TargetCategory;

    public string IconPrefabName = "";

    /// <summary>Takes its place among the goals of the level, which must exist.</summary>
    public Goal(string levelID, string localID, GameActionTypeID goalType, GoalChainID chainID, FogGroupID fogGroup, string locKeyText,
        string locKeyHelpText, string prefabName, CategoryID targetCategory, string iconPrefabName, int count, int overrideStarRewardIndex,
        int skipCostGems)
    {
        (LevelID, LocalID, GoalType, ChainID, FogGroup) = (levelID, localID, goalType, chainID, fogGroup);
        (m_locKey_text, m_locKey_helpText, IconPrefabName) = (locKeyText, locKeyHelpText, iconPrefabName);
        (PrefabName, TargetCategory) = (prefabName, targetCategory);
        (OverrideStarRewardIndex, SkipCostGems) = (overrideStarRewardIndex, skipCostGems);
        if (PrefabName.Length > 0 && TargetCategory != CategoryID.NONE)
            ErrorSink.Report(
                "A goal has both a Target Prefab Name AND and a Target Category ID. It can only have one or the other." + this);
        if (count > 0)
            TimesToComplete = count;

        var level = LevelDataManager.LevelData[levelID]!;
        level.TryVerifyUniqueLocalID_AndAddToGoalIDMap(this);
        AddTo(level);
        CheckTexts();
    }

    public bool CanPayToSkip => SkipCostGems > 0;

    public bool Complete => m_completed;

    public bool HasOverrideStar => OverrideStarRewardIndex >= 0 && OverrideStarRewardIndex < PrefabDB.kPrefabNames_FallenStars.Count;

    public bool IsFogGoal => FogGroup != FogGroupID.NONE;

    /// <summary>None for a star, and once the fog has lifted.</summary>
    public Component_FogArea? FogArea => IsFogGoal && Board.Exists ? Board.Instance.m_fogMap?.FogAreas[FogGroup] : null;

    public bool HasIcon => IconPrefabName.Length > 0;

    /// <summary>"2 / 3", in the digits of the player's language.</summary>
    public string m_countLabelText => CPRConverter.GetNumberByLocalize(
        string.Create(CultureInfo.InvariantCulture, $"{Math.Min(TimesDoneSoFar, TimesToComplete)} / {TimesToComplete}"));

    public string CountLabelText => m_countLabelText;

    public string Text => Fill(ScriptLocalization.Get(m_locKey_text));

    public string HelpText => Fill(ScriptLocalization.Get(m_locKey_helpText));

    public override string ToString() => $"Quest: Type={GoalType} > {Text} on level {LevelID}";

    private void AddTo(LevelData level)
    {
        if (IsFogGoal)
        {
            level.FogGoals.Add(FogGroup, this);
        }
        else if (level.IsAHomeArea || level.IsEventLevel)
        {
            if (ChainID == GoalChainID.NONE)
            {
                ErrorSink.Report("Home Levels require that the normal goals have a Chain ID set.");
                return;
            }

            level.AddChainGoal(this, LevelID);
            if (level.IsAHomeArea) // an event's are gone with it
                LevelDataManager.TotalHomeStarsPossible++;
        }
        else
        {
            if (ChainID != GoalChainID.NONE)
            {
                ErrorSink.Report(
                    "Normal Levels aren't supposed to have goals with Chain IDs set! They are only supposed to have a max of 3 goals!");
                return;
            }

            level.ActiveStarGoals.Add(this);
            LevelDataManager.TotalLevelStarsPossible++;
        }
    }

    /// <summary>Puts names and numbers in their places.</summary>
    private string Fill(string text)
    {
        if (text.Length == 0)
            return text;

        var isRightToLeft = LocalizeDetect.IsRight2Left;
        if (MatchObjectDefinition.Definitions.TryGetValue(PrefabName, out var kind))
        {
            text = Put("{NAME}", static k => k.Name);
            text = Put("{PLURAL}", static k => k.NamePlural);
            text = Put("{Lvl}", LevelOf);
        }

        var number = TimesToComplete.ToString(CultureInfo.InvariantCulture);
        return text.Replace("{#}", isRightToLeft ? CPRConverter.ToPR("تا") + number : number, StringComparison.Ordinal)
            .Replace("{DNW}", ScriptLocalization.Get("Script/Goal_DoesNotWork"), StringComparison.Ordinal);

        // A plural that nobody has written is reported, so only what the text asks for is looked up.
        string Put(string placeholder, Func<MatchObjectDefinition, string> value) =>
            text.Contains(placeholder, StringComparison.Ordinal) ? text.Replace(placeholder, value(kind), StringComparison.Ordinal) : text;

        string LevelOf(MatchObjectDefinition definition)
        {
            var label = CPRConverter.GetNumberByLocalize(ScriptLocalization.Get("Script/ObjectLevelLabel"));
            var level = CPRConverter.GetNumberByLocalize(
                definition.VisibleLevel > 0 ? definition.VisibleLevel.ToString(CultureInfo.InvariantCulture) : "?");
            return isRightToLeft ? $"{level} {label}" : $"{label} {level}";
        }
    }

    private void CheckTexts()
    {
        if (DEBUG.CheckErrors_ThisIsASlowOperation)
        {
            if (ToString() is var text && text.AsSpan().ContainsAny('{', '}'))
                ErrorSink.Report("Found a goal with { or } still in the text: " + text);
            if (HelpText is var help && help.AsSpan().ContainsAny('{', '}'))
                ErrorSink.Report("Found a goal with { or } still in the help text: " + help);
        }

        if (DEBUG.PrintGoalsOnLoad)
            Reports.Info(ToString());
    }
}
