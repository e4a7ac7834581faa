using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features;

/// <summary>A thing alive on a card, with those of its labels that the card has.</summary>
public sealed class ThingCard : Component
{
    public Component_View_DrawnObjectIcon thingIcon = null!;
    public Label? thingName;
    public Label? thingLevel;
    public Label? thingRarity;
    public Label? thingCount;

    public void Show(string prefabName, int count = 1)
    {
        thingIcon.Show(prefabName);
        thingName?.Text = FeatureTexts.NameOf(prefabName);
        thingLevel?.Text = FeatureTexts.LevelOf(prefabName);
        thingRarity?.Text = FeatureTexts.RarityOf(prefabName);
        thingCount?.Text = "x" + Digits.Of(count);
    }
}
