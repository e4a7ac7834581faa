namespace Quillmere.Progress;

/// <summary>How the egg bank works for this player; the fields are the members of its JSON.</summary>
public sealed class HWEggBankVariant
{
    public bool isEnabled;
    public Pricing pricing = new();

    public sealed class Pricing
    {
        public bool isFlat;
        public int value;
    }
}
