/*
 * Fills the labels that set the cloud save beside the local one, and leads on to the question
 * about uploading. A derived dialog calls Compare first, which keeps the mismatch in mismatchData;
 * AskAboutLocalSave later hands that same mismatch to the next dialog. The header, star and power
 * labels are filled by the same helpers for both saves, with the two sides swapped.
 */
using System.Globalization;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Saves;

/// <summary>Shows the save on the server beside the one on this device.</summary>
public abstract class CloudSaveComparison : CloudSaveDialog
{
    public Label m_label_dateTime = null!;
    public Label m_label_save_cloudHeader = null!;
    public Label m_label_starProgress_cloud = null!;
    public Label m_label_dragonPowerProgress_cloud = null!;
    public Label m_label_save_localHeader = null!;
    public Label m_label_starProgress_local = null!;
    public Label m_label_dragonPowerProgress_local = null!;

    protected void Compare(HWCloudSaveMismatch? mismatch)
    {
        mismatchData = mismatch;
        // A missing mismatch, or a missing side of it, becomes a fresh HWSaveMetaData, so the
        // labels show its default values instead of the method failing.
        var (local, cloud) = (mismatch?.localMetadata ?? new(), mismatch?.remoteMetadata ?? new());
        m_label_dateTime.Text = ScriptLocalization.Get("Script/CloudSave_SaveFound_When")
            .Replace("{DATE}", Format(cloud.date, "dd/MM/yyyy"), StringComparison.Ordinal)
            .Replace("{TIME}", Format(cloud.date, "H:mm"), StringComparison.Ordinal);
        m_label_save_localHeader.Text = Header(ScriptLocalization.Get("Script/CurrentGame"), local, cloud);
        m_label_save_cloudHeader.Text = Header(ScriptLocalization.Get("Script/CloudSave"), cloud, local);
        Fill(m_label_starProgress_local, m_label_dragonPowerProgress_local, local);
        Fill(m_label_starProgress_cloud, m_label_dragonPowerProgress_cloud, cloud);
    }

    /// <summary>Goes on to the question whether the game on this device is to be uploaded.</summary>
    protected void AskAboutLocalSave()
    {
        // Built before Leave, which sets mismatchData to null; in the other order the question
        // would carry no mismatch.
        var question = new CloudSaveMismatchPopupDefinition(CloudSaveMismatchPopupDefinition.Type.LOCAL_CHOICE, mismatchData);
        Leave();
        PopupManager.Show(question, PopupAdditionMode.REPLACE);
    }

    /// <summary>
    /// The invariant culture keeps "/" and ":" as the pattern has them, where another culture could
    /// put in its own separators. Only then are the digits localized.
    /// </summary>
    private static string Format(DateTime time, string pattern) =>
        CPRConverter.GetNumberByLocalize(time.ToString(pattern, CultureInfo.InvariantCulture));

    /// <summary>
    /// A save gets the note only when it leads in both values. With 120 stars and 900 power it has
    /// the note against 100 and 800, but against 100 and 950 neither save has it; a tie in either
    /// value leaves both names plain too.
    /// </summary>
    private static string Header(string name, HWSaveMetaData save, HWSaveMetaData other) =>
        save.stars > other.stars && save.dragonPower > other.dragonPower
            ? Digits.InReadingOrder(name, ScriptLocalization.Get("Script/CloudSave_SaveFound_MostProgress"))
            : name;

    private static void Fill(Label stars, Label power, HWSaveMetaData save)
    {
        stars.Text = MapTexts.Fill("Script/CloudSave_StarProgress", "{STARCOUNT}", Digits.Of(save.stars));
        power.Text = MapTexts.Fill("Script/CloudSave_DragonPowerProgress", "{DPCOUNT}", Digits.Of(save.dragonPower));
    }
}
