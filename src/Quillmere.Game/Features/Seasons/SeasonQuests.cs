/*
 * Turns a quest into what the season's widgets can display: a picture name picked by the quest's
 * action, and a localized sentence built from its action and categories. In both, an empty string
 * means that there is nothing to show, and ShowSprite takes it as the sign to hide the icon. No
 * state is kept between calls.
 */
using System.Linq;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Features.Seasons;

/// <summary>How a quest of the season is shown.</summary>
internal static class SeasonQuests
{
    public static string SpriteOf(Quest quest) => quest.QuestActionTypeID switch
    {
        GameActionTypeID.Create or GameActionTypeID.Activate or GameActionTypeID.DropDragonOn => "icon1",
        GameActionTypeID.HarvestFrom => "icon 2",
        GameActionTypeID.HealLandCell or GameActionTypeID.HealDeadLandWithMatch or GameActionTypeID.HaveHealedLand
            or GameActionTypeID.HealAllLand => "icon 3",
        GameActionTypeID.Match or GameActionTypeID.Match5Plus or GameActionTypeID.MatchOnDeadLand => "icon 4",
        GameActionTypeID.DestroyFromNoHP => "DestroyFromNoHP",
        _ => "",
    };

    /// <summary>Actions and categories without a term are left out.</summary>
    public static string Describe(Quest quest)
    {
        var and = $" {ScriptLocalization.Get("Season/And")} ";
        // DefaultIfEmpty keeps Aggregate from throwing on a quest without categories. Several are
        // joined from the left: a with b first, then that pair with c.
        var things = quest.QuestCategoryID.Select(static category => ScriptLocalization.Find($"Season/Category_{category}") ?? "")
            .DefaultIfEmpty("").Aggregate((first, second) => Digits.InReadingOrder(first, second, and));
        var term = $"Season/Quest_{quest.QuestActionTypeID}";
        return ScriptLocalization.Find(term) is null ? "" : ScriptLocalization.Format(term, things);
    }

    /// <summary>Some actions have no picture.</summary>
    public static void ShowSprite(Image icon, string name)
    {
        // The assignment is also the condition: an empty name hides the icon and leaves its former
        // picture name in place.
        if (icon.SceneObject.Active = name != "")
            icon.PictureName = name;
    }
}
