/*
 * Ties each level of rarity to its translated name and its two label colours. Callers take the
 * shared records from Rarities by id, compare them with the operators and let FormatRarityLabel
 * colour a label. Equality, order and hash code rest on Rareness alone, so two records with the
 * same id are equal even if their colours differ.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Boards;

/// <summary>How rare a kind of object is, with the colours in which labels say so. Rarities are ordered.</summary>
public sealed class Rarity(RarityID rareness, string locKeyName, Colour textColor, Colour textShadowColor)
{
    /// <summary>
    /// The colours must stay above Rarities: static fields are set in the order they are written,
    /// and records built earlier would receive colours that are not yet set.
    /// </summary>
    public static readonly Colour Color_RareGray = new(0.867f, 0.867f, 0.867f);
    public static readonly Colour Color_RareGreen = new(0.486f, 1, 0.745f);
    public static readonly Colour Color_RareBlue = new(0.09f, 0, 1);
    public static readonly Colour Color_RareOrange = new(1, 0.473f, 0);
    public static readonly Colour Color_RareYellow = new(1, 0.89f, 0);
    public static readonly Colour Color_RarePink = new(1, 0.375f, 0.79f);
    public static readonly Colour Color_RareWhiteBG = new(0.863f, 0.863f, 0.863f, 0.557f);
    public static readonly Colour Color_RareBlackBG = new(0, 0, 0, 0.554f);

    /// <summary>From Common to Mythical; the other ids have no record.</summary>
    public static readonly UberDictionary<RarityID, Rarity> Rarities = new(nameof(Rarities), nameof(Rarity))
    {
        { RarityID.Common, new Rarity(RarityID.Common, "Script/Rarity_Common", Color_RareGray, Color_RareBlackBG) },
        { RarityID.Uncommon, new Rarity(RarityID.Uncommon, "Script/Rarity_Uncommon", Color_RareGreen, Color_RareBlackBG) },
        { RarityID.Rare, new Rarity(RarityID.Rare, "Script/Rarity_Rare", Color_RareBlue, Color_RareWhiteBG) },
        { RarityID.Epic, new Rarity(RarityID.Epic, "Script/Rarity_Epic", Color_RareOrange, Color_RareBlackBG) },
        { RarityID.Legendary, new Rarity(RarityID.Legendary, "Script/Rarity_Legendary", Color_RareYellow, Color_RareBlackBG) },
        { RarityID.Mythical, new Rarity(RarityID.Mythical, "Script/Rarity_Mythical", Color_RarePink, Color_RareBlackBG) },
    };

    public readonly RarityID Rareness = rareness;
    public readonly string m_locKey_Name = locKeyName;
    public readonly Colour TextColor = textColor;

    /// <summary>Colours the outline or shadow of a label.</summary>
    public readonly Colour TextShadowColor = textShadowColor;

    public string Name => ScriptLocalization.Get(m_locKey_Name);

    /// <summary>
    /// Two nulls are equal, and null differs from any record, even one with the id NONE, because
    /// a?.Rareness is then null and not 0.
    /// </summary>
    public static bool operator ==(Rarity? a, Rarity? b) => a?.Rareness == b?.Rareness;

    public static bool operator !=(Rarity? a, Rarity? b) => !(a == b);

    /// <summary>
    /// Follows the order of the RarityID members, so Uncommon is below Rare; moving a member
    /// changes the result. Unlike ==, the four ordering operators need a record on both sides.
    /// </summary>
    public static bool operator <(Rarity a, Rarity b) => a.Rareness < b.Rareness;

    public static bool operator >(Rarity a, Rarity b) => a.Rareness > b.Rareness;

    public static bool operator <=(Rarity a, Rarity b) => a.Rareness <= b.Rareness;

    public static bool operator >=(Rarity a, Rarity b) => a.Rareness >= b.Rareness;

    public void FormatRarityLabel(Label label) => (label.TextColour, label.EffectColour) = (TextColor, TextShadowColor);

    public void FormatRarityLabel(Label label, string text)
    {
        label.Text = text;
        FormatRarityLabel(label);
    }

    public override bool Equals(object? obj) => obj is Rarity other && this == other;

    /// <summary>
    /// Built from the id that Equals compares, so equal records have equal hash codes.
    /// </summary>
    public override int GetHashCode() => (int)Rareness;
}
