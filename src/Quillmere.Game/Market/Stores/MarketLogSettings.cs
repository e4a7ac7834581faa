using Quillmere.Engine;

namespace Quillmere.Market.Stores;

/// <summary>How <see cref="Logger"/> writes; a configuration asset of this name.</summary>
public sealed class MarketLogSettings
{
    /// <summary>Switches all levels; the other two are not asked.</summary>
    public bool _logAssert = true;

    public bool _logWarnings = true;
    public bool _logErrors = true;
    public Colour _color = new(0, 0, 1, 1);
    public string EditorLogFormat = "<color={0}> {1} </color>";
    public string PublishedLogFormat = "---Market--- {0}";

    public bool LogAssert => _logAssert;

    public bool LogWarnings => _logWarnings;

    public bool LogErrors => _logErrors;

    public string ColorString => $"#{Convert.ToHexString([Byte(_color.R), Byte(_color.G), Byte(_color.B)])}";

    public string LogFormat => PublishedLogFormat;

    private static byte Byte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * byte.MaxValue);
}
