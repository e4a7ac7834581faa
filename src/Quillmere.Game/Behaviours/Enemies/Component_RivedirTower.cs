using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>The look of a smoke tower on the world map, which holds something captive.</summary>
public sealed class Component_RivedirTower : Component
{
    /// <summary>Its group, such as "camp".</summary>
    public string type = "";

    public int tapCount;

    /// <summary>Its level is won: it can be tapped.</summary>
    public bool isActive;

    /// <summary>Points at it while it is active.</summary>
    public SceneObject? arrow;

    public Component_RivedirTower_Anim animation = null!;

    /// <summary>What it says, one for each tap.</summary>
    public List<SceneObject> TapTexts = [];

    public void CycleTapText()
    {
        for (var i = 0; i < TapTexts.Count; i++)
            TapTexts[i].Active = i == tapCount % TapTexts.Count;
    }

    public void HideTapText()
    {
        foreach (var text in TapTexts)
            text.Active = false;
    }
}
