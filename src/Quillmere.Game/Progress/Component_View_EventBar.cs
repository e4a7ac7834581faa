using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>Shows how far the player has got in the live event.</summary>
[Pending]
public sealed partial class Component_View_EventBar : Singleton<Component_View_EventBar>;
