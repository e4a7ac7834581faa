using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Shows or hides the object that it wraps.</summary>
public sealed partial class Component_ObjectContainer : Component;
