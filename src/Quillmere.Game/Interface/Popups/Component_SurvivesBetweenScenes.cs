using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Takes its object along into the next scene.</summary>
public sealed class Component_SurvivesBetweenScenes : Component
{
    protected override void OnCreate() => SceneObject.SurvivesScenes = true;
}
