namespace Quillmere.Backend.AbTests;

public enum EnumTestImplPolicy
{
    /// <summary>Any test is accepted.</summary>
    WEAK,

    /// <summary>Only tests that the game has an implementation for.</summary>
    STRICT,
}
