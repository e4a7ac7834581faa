namespace Quillmere.Market;

/// <summary>What the player record holds beside the saves.</summary>
public sealed class HWPlayer
{
    public bool isTarnwellEnabled;
}
