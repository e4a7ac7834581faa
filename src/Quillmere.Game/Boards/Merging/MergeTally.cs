namespace Quillmere.Boards;

/// <summary>What comes out of a merge of so many like things. Five at a time pay best.</summary>
/// <param name="Rolls">How many times the recipe gives its output, the bonus included.</param>
/// <param name="BonusRolls">How many of them are the bonus for a group of five.</param>
/// <param name="Leftovers">Inputs that come back as they were.</param>
public readonly record struct MergeTally(int Rolls, int BonusRolls, int Leftovers)
{
    /// <param name="likeThings">All that would take part.</param>
    /// <param name="inFives">The player would rather wait for five.</param>
    public static bool IsEnough(int likeThings, bool inFives = false) => likeThings >= (inFives ? 5 : 3);

    public static MergeTally Of(int inputs)
    {
        var (rolls, bonus, left) = (0, 0, inputs);
        while (IsEnough(left))
        {
            // Six, seven and nine give more, or as much with less left over, when no five is taken out of them.
            if (left is 6 or 7 or 9)
                return new MergeTally(rolls + left / 3, bonus, left % 3);

            if (IsEnough(left, inFives: true))
                (rolls, bonus, left) = (rolls + 2, bonus + 1, left - 5);
            else
                (rolls, left) = (rolls + 1, left - 3);
        }

        return new MergeTally(rolls, bonus, left);
    }
}
