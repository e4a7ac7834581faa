/*
 * Holds the localisation keys of a kind and turns them into text of the player's language whenever
 * a property is read, without keeping the result. The simple properties pass their key straight to
 * ScriptLocalization.Get; plural, description, headline and level texts first choose between keys
 * or layouts. Level texts depend on HasVisibleLevel, so a kind whose VisibleLevel is below 1 shows
 * none.
 */
using System.Globalization;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Core;
using Quillmere.Languages;

namespace Quillmere.Boards;

// Names and descriptions: terms, and their texts in the player's language.
public partial class MatchObjectDefinition
{
    public string m_locKey_Name = "";
    public string m_locKey_NamePlural = "";
    public string m_locKey_Description = "";

    /// <summary>Names the chain; for dragons also the breed.</summary>
    public string m_locKey_Chain = "";

    public string m_locKey_Action = "";
    public string m_locKey_Text2 = "";

    /// <summary>For logs and analytics.</summary>
    public string EnglishName = "";

    /// <summary>The key of the kind's <see cref="DiscoveryChain"/>.</summary>
    public string EnglishChainName = "";

    /// <summary>The tip that selecting the object shows.</summary>
    public string Selected_GameTip = "";

    public string OnCreatedDialogID = "";

    public string Name => ScriptLocalization.Get(m_locKey_Name);

    public string ChainLocID => m_locKey_Chain;

    public string ChainName => ScriptLocalization.Get(m_locKey_Chain);

    public string ActionText => ScriptLocalization.Get(m_locKey_Action);

    public string Text2 => ScriptLocalization.Get(m_locKey_Text2);

    public string NamePlural
    {
        get
        {
            // The two failures end differently: without a key the singular name stands in, while a
            // key whose text is empty is reported and the empty text still goes back to the
            // caller.
            if (m_locKey_NamePlural.Length == 0)
            {
                ErrorSink.Report($"Trying to get plural for thing that has no plural defined: {Name}");
                return Name;
            }

            var plural = ScriptLocalization.Get(m_locKey_NamePlural);
            if (plural.Length == 0)
                ErrorSink.Report($"No plural name found for object, but code is trying to use it: {PrefabName}");
            return plural;
        }
    }

    public string DescriptionShort_Base
    {
        get
        {
            const string HomeWhoseSleepersThePlayerWakes = "Script/Home_Description_WakeTest";
            // The key itself marks a home, by an exact, case-sensitive match. With manual waking
            // on, every such kind shares one text and its own description is passed over.
            var isHome = m_locKey_Description.Contains("Desc/MonsterHouse_", StringComparison.Ordinal);
            return ScriptLocalization.Get(
                isHome && EmberfoldAppConfig.MANUAL_WAKE_SLEEP_ENABLED ? HomeWhoseSleepersThePlayerWakes : m_locKey_Description);
        }
    }

    /// <summary>The name, with the level if it has one to show.</summary>
    public virtual string InfoPanelHeadlineText
    {
        get
        {
            if (!HasVisibleLevel)
                return Name;

            var (label, level) = (ScriptLocalization.Get("Script/ObjectLevelLabel"), VisibleLevel.ToString(CultureInfo.InvariantCulture));
            // With label "Level", level 3 and name "Oak" this gives "Oak - Level 3", or "3Level -
            // Oak" for languages written from right to left.
            return LocalizeDetect.IsRight2Left ? $"{level}{label} -  {Name}" : $"{Name} - {label} {level}";
        }
    }

    public string GetVisibleLevelText() => LevelText("Script/ObjectLevelLabel_WithNumber");

    public string GetVisibleLevelTextShortParenthetical() => LevelText("Script/ObjectLevelLabel_WithNumber_Short");

    /// <summary>
    /// Callers get an empty string, not null, for a kind without a visible level.
    /// </summary>
    private string LevelText(string term) => HasVisibleLevel
        ? ScriptLocalization.Fill(term, VisibleLevel.ToString(CultureInfo.InvariantCulture))
        : "";
}
