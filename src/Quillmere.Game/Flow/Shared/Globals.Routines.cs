using System.Linq;
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Flow;

/// <summary>Things that happen after a while; all of them end with the scene.</summary>
public sealed partial class Globals
{
    private static SceneID? Scene => Game.Instance?.m_currentScene;

    /// <summary>One of the dragons in a list, or none.</summary>
    public static Monster? GetRandomMonsterFromList(IReadOnlyList<DrawnObject>? list) => RandomElement(list?.OfType<Monster>().ToList());

    /// <param name="seconds">Scaled game time.</param>
    /// <param name="actionOnComplete">What happens then.</param>
    /// <param name="abortIfSceneChanges">Nothing happens once another scene has begun.</param>
    public void WaitThenDo(float seconds, Action actionOnComplete, bool abortIfSceneChanges = true)
    {
        StartRoutine(Steps(Scene));

        IEnumerator<Wait> Steps(SceneID? began)
        {
            yield return Wait.Seconds(seconds);
            if (!abortIfSceneChanges || Scene == began)
                actionOnComplete();
        }
    }

    /// <summary>The first rocket rises in the middle below.</summary>
    public void PlayFireworks(int amount) =>
        PlayFireworksAt(amount,
            new Vector2(GetScreenCenter_WorldSpace().X, GuiManager.GetWorldSpaceRectOfScreenByRatio(0, 0, 1, 1).Bottom));

    /// <summary>The first one goes off at the position, the others anywhere in the upper half of the screen.</summary>
    public void PlayFireworksAt(int amount, Vector2 worldPosition) => StartRoutine(PlayFireworks(amount, worldPosition, Scene));

    /// <summary>Tells over a thing in the camp by how much it changed the dragon power.</summary>
    public void Specific_ThrowDragonPowerFloatingText(DrawnObject? dragonPowerOwnerToShowOver, int deltaToShow)
    {
        if (dragonPowerOwnerToShowOver.IsAlive() && dragonPowerOwnerToShowOver.Verify()
            && DrawnObject.DragonPowerHeadlineStyle == DragonPowerHeadlineStyleID.OverallDelta && Game.InAHomeArea)
            StartRoutine(ShowDragonPower(dragonPowerOwnerToShowOver, deltaToShow));
    }

    private static IEnumerator<Wait> ShowDragonPower(DrawnObject owner, int delta)
    {
        var place = owner.SceneObject.Position;
        yield return Wait.Seconds(owner.IsABeing ? 4 : 2); // a creature has to be greeted first
        if (owner.IsAlive() && owner.Verify())
            place = owner.SceneObject.Position;
        if (Game.InAHomeArea)
            FloatingText.CreateDragonPowerUpAtLocation(place, delta);
    }

    private static IEnumerator<Wait> PlayFireworks(int amount, Vector2 first, SceneID? began)
    {
        PlayFirework(first);
        for (var i = 1; i < amount; i++)
        {
            yield return Wait.Seconds(Random(0.2f, 0.4f));
            if (Scene != began)
                yield break;

            var area = GuiManager.GetWorldSpaceRectOfScreenByRatio(0.1f, 0.5f, 0.9f, 1);
            PlayFirework(new Vector2(Random(area.Left, area.Right), Random(area.Bottom, area.Top)));
        }
    }

    private static void PlayFirework(Vector2 place)
    {
        const float Depth = -5;
        CreateFromPrefabAt("FireworksFX", new Vector3(place, Depth));
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Bundle_ZezaAppear_Fireworks, BundlePlayTypeID.Random);
    }
}
