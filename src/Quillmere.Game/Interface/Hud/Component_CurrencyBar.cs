using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>Counts one currency. What the player collects flies to its icon.</summary>
[Pending]
public sealed partial class Component_CurrencyBar : Localized
{
    public Widget m_iconSprite = null!;
}
