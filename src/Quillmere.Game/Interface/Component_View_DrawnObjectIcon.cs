using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>The place in the interface where a board object is shown as an icon.</summary>
public sealed partial class Component_View_DrawnObjectIcon : Component;
