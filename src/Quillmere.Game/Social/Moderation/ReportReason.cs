namespace Quillmere.Social;

/// <summary>Why a player reports another.</summary>
public struct ReportReason(string id, string text, string userText)
{
    public string id = id;

    /// <summary>A label to read.</summary>
    public string text = text;

    /// <summary>The player's own words.</summary>
    public string userText = userText;
}
