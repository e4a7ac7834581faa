using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Lives no longer come back. A template that still counts them down loads, and is told so.</summary>
public sealed class Component_LifeAppointment : Component
{
    protected override void OnCreate() => Reports.Error("Component_LifeAppointment is deprecated, gameObject=" + SceneObject.Name);
}
