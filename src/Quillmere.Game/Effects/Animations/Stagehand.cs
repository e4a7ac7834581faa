using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>What timelines call for beside movement, each thing at the object's place.</summary>
public sealed class Stagehand : Component
{
    public void PlaySound(string clip) => AudioManager.Instance.PlayAt(Stage.Content.Sounds.Get(clip), SceneObject.Position);

    public void ShowEffect(string template) => Globals.CreateFromPrefabAt(template, SceneObject.Position);
}
