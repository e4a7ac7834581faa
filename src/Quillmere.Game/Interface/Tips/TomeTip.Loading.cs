/*
 * Builds the tips from two sheets, a limited number of rows at a call, so that loading can be
 * spread over frames. LoadTips opens both sheets at its first call and walks the regular one, then
 * the Tarnwell one; LoadRow turns each row that has a body into a new tip or a further page. The
 * place, the sheet and the last tip are kept in _registry between calls. CleanUpAfterLoad belongs
 * after loadState has reached 1.
 */
using Quillmere.Core.Sheets;
using Quillmere.Effects;
using Quillmere.Flow;

namespace Quillmere.Interface;

// A row of the sheets is a page. One without an id belongs to the tip above it.
public sealed partial class TomeTip
{
    public const string k_DataResourceFileName = "_Data_Dialogs";
    public const string k_DataResourceFileNameTarnwell = "_Data_Dialogs Tarnwell";
    public const int k_rowsToLoadPerFrame = 5000;

    /// <summary>
    /// Marks a page without words. An empty body would make LoadRow skip the row; this mark keeps
    /// it, and is then turned into an empty text.
    /// </summary>
    private const string NoText = "CINEMATIC_ONLY";

    /// <summary>Reads the next rows; called once a frame until <paramref name="loadState"/> is 1.</summary>
    public static void LoadTips(ref int loadState, ref float scriptLoadPercent)
    {
        var (regular, tarnwell) =
            _registry.Sheets ??= (new ExcelTextDatabase(k_DataResourceFileName), new ExcelTextDatabase(k_DataResourceFileNameTarnwell));
        loadState = 0;
        for (var left = k_rowsToLoadPerFrame; left > 0 && loadState == 0; left--)
        {
            loadState = LoadRow(_registry.NextRow);
            // The end of the regular sheet is not the end of loading: the state goes back to 0 and
            // the next call begins the second sheet at row 0. LastTip is cleared so that a first
            // row without an id cannot join a tip of the other sheet.
            if (loadState == 0 || _registry.IsInSecondSheet)
                continue;

            (loadState, _registry.IsInSecondSheet, _registry.NextRow, _registry.LastTip) = (0, true, 0, null);
            break;
        }

        // With 300 and 200 rows, 50 rows into the second sheet give 350 / 500 = 0.7. The Max keeps
        // two empty sheets from dividing by zero.
        var rowsRead = _registry.NextRow + (_registry.IsInSecondSheet ? regular.Rows.Count : 0);
        scriptLoadPercent = (float)rowsRead / Math.Max(1, regular.Rows.Count + tarnwell.Rows.Count);
    }

    /// <summary>Answers 1 behind the last row.</summary>
    public static int LoadRow(int index)
    {
        // Sheets that are not open count as finished too.
        if (_registry.Sheets is not { } sheets || (_registry.IsInSecondSheet ? sheets.Tarnwell : sheets.Regular).Rows is not { } rows
            || index >= rows.Count)
            return 1;

        _registry.NextRow++;
        // A row without a body is passed over even if it has an id; pages below it would then join
        // the tip before it.
        if (rows[index]["Key - Body"].HasValue)
            LoadRow(rows[index]);
        return 0;
    }

    public static void LoadRow(ExcelRow row)
    {
        string id = row["Dialog ID"];
        string speaker = row["Speaker Prefab"];
        string focalObject = row["Focal Object Prefab"];
        string header = row["Key - Header"];
        string body = row["Key - Body"];
        var arrow = row["Arrow ID"] is { HasValue: true } name ? Globals.GetEnumValue<HelpArrowTypeID>(name) : HelpArrowTypeID.NONE;
        if (body == NoText)
            body = "";

        if (id.Length == 0)
        {
            _registry.LastTip?.AddStep(speaker, focalObject, arrow, header, body);
            return;
        }

        var tip = _registry.LastTip = new TomeTip
        {
            ID = id,
            m_showInWorldMapAfterLevel = row["Show In World Map After Level"],
            m_locKey_header = header,
            m_cinematicsID = row["Cinematics ID"],
            AutoWin = row["Auto Win?"],
            OnlyOnce = row["Once Only?"],
            LockInput = row["Lock Input?"],
            DeleteOnDone = row["Delete on Done?"],
            ForceEvenIfTutorialIsOff = row["Force?"],
            CurrentStep = new TomeTipStep
            {
                SpeakerPrefab = speaker,
                FocalObjectPrefab = focalObject,
                ArrowID = arrow,
                m_locKey_header = header,
                m_locKey_body = body,
            },
        };
        var tips = _registry.IsInSecondSheet ? tipsTarnwell : tipsRegular;
        // A repeated id is not added, yet LastTip already points to the new tip, so the pages that
        // follow go to that one and leave the first unchanged.
        if (!tips.ContainsKey(id)) // the first one stays
            tips.Add(id, tip);
    }

    /// <summary>Drops the sheets.</summary>
    public static void CleanUpAfterLoad() => _registry.Sheets = null;

    private sealed partial class Registry
    {
        public (ExcelTextDatabase Regular, ExcelTextDatabase Tarnwell)? Sheets;
        public bool IsInSecondSheet;
        public int NextRow;
        public TomeTip? LastTip;
    }
}
