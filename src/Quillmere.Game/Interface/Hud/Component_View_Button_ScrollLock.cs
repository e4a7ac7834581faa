using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>The button that keeps the view where it is.</summary>
public sealed partial class Component_View_Button_ScrollLock : Component
{
    [Pending]
    public void Init_LevelLoaded() { }
}
