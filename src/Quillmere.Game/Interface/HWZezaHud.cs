using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>The guide's portrait, which shows what she thinks of the player's doings.</summary>
public sealed partial class HWZezaHud : Component
{
    public enum Expression { Normal, Happy, Excited, Worried, Surprised, Impressed }

    /// <param name="expression">How she looks for a while.</param>
    /// <param name="chance">How likely she does.</param>
    [Pending]
    public void SetExpression(Expression expression, float chance) { }
}
