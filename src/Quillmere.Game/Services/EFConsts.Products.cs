namespace Quillmere.Services;

// What a code or a gift can be good for, and the same for taking it back.
public static partial class EFConsts
{
    public static class CRMModuleRedeeemProductKeys
    {
        public const string GEM = "emberfold_gem";
        public const string EMBLEM = "emberfold_coin";
        public const string STONE = "emberfold_stone";
        public const string GEM_PACK_30_DAY = "emberfold_gempack30day";
    }

    public static class CRMModuleReturnProductKeys
    {
        public const string GEM = "emberfold_gem_return";
        public const string EMBLEM = "emberfold_coin_return";
        public const string STONE = "emberfold_stone_return";
        public const string GEM_PACK_30_DAY = "emberfold_gempack30day_return";
    }
}
