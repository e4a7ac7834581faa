/*
 * Fills one row of the chat list and works out its height. Init sets the contents and calls
 * RefreshSize, after which Chat_panel reads SizeHeight to place the next row.
 */
using System.Globalization;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Social;

namespace Quillmere.Online;

/// <summary>One message in the list of the <see cref="Chat_panel"/>.</summary>
public sealed class Chat_Item : Component
{
    private const int LineHeight = 40;
    private const int FirstLineHeight = 50;
    private const int LeastHeight = 180;

    public Component_View_CampProfilePic _Images = null!;
    public Label _textName = null!;
    public Label _text = null!;
    public Label _textDate = null!;
    public Widget _widget = null!;

    /// <summary>
    /// Kept so that RefreshSize can set the text again without converting it anew.
    /// </summary>
    private string _tempText = "";

    /// <summary>What the lines after the first add to the height.</summary>
    public float Size { get; private set; }

    public float SizeHeight { get; private set; }

    public void Init(string? textName, string? text, DateTime textDate, string? sprite)
    {
        _textName.Text = string.IsNullOrEmpty(textName) ? "--------" : PlayerText.WithoutTags(textName);
        // Only the Persian conversion counts lines; other text leaves this at 0 and the row at its
        // least height.
        var countEnter = 0;
        _tempText = text is not null && CPRConverter.isFR(text) // it would take "you!" for a Persian word, and put it first
            ? CPRConverter.GetOnlyFRConvert(text, (int)_text.Width, out countEnter, _text)
            : PlayerText.ForMarkup(text);
        _textDate.Text = string.Create(CultureInfo.CurrentCulture, $"{textDate:d} , {textDate:T}");
        _Images.Init(sprite ?? "", OnProfilePicClicked: null);
        Size = countEnter * LineHeight;
        RefreshSize();
    }

    public void RefreshSize()
    {
        // Two further lines make Size 80, so the row is 260 high and its text 130.
        _widget.Height = SizeHeight = (int)Size + LeastHeight;
        _text.Height = (int)Size + FirstLineHeight;
        _text.IsSpliteEnter = false;
        _text.Text = _tempText;
    }
}
