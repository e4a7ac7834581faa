using System.Linq;
using Quillmere.Engine.Content;

namespace Quillmere.Interface;

/// <summary>For the content check: a player has one of the two sheets of tips, and a tip that it lacks is passed over in silence.</summary>
internal static class TipCheck
{
    private static readonly string[] _sheets = [TomeTip.k_DataResourceFileName, TomeTip.k_DataResourceFileNameTarnwell];

    /// <summary>They name a tip, whatever the sheet.</summary>
    private static readonly string[] _columns = ["Level Start Tip", "Tome Tip", "On Created: Dialog ID"];

    public static void Check(ContentCheck check)
    {
        var content = check.Content;
        var tips = _sheets.Where(sheet => content.Has(ContentKind.Sheets, sheet))
            .ToDictionary(static sheet => sheet, sheet => Rows(content, sheet).FindAll(static row => row("Key - Body") != ""));

        // What the map tells after a level may belong to one of its layouts; everything else is asked for by its name.
        var wanted = tips.Values.SelectMany(static rows => rows)
            .Where(static row => row("Show In World Map After Level") == "").Select(static row => row("Dialog ID"))
            .Concat(Enum.GetNames<GameTipTypeID>())
            .Concat(content.Names(ContentKind.Sheets).SelectMany(sheet => Rows(content, sheet)).SelectMany(_columns.Select))
            .Except(["", nameof(GameTipTypeID.NONE)]).ToList();
        foreach (var (sheet, rows) in tips)
            foreach (var id in wanted.Except(rows.Select(static row => row("Dialog ID"))))
                check.Add(ContentKind.Sheets, sheet, $"There is no tip \"{id}\".");
    }

    /// <summary>Each row answers the cell of a column, or nothing if the sheet has none such.</summary>
    private static List<Func<string, string>> Rows(ContentFolder content, string sheet)
    {
        var rows = Csv.Read(content.Read(ContentKind.Sheets, sheet) ?? "");
        return [.. rows.Skip(1).Select(row => new Func<string, string>(column =>
            row.Cells.ElementAtOrDefault(Array.IndexOf(rows[0].Cells, column)) ?? ""))];
    }
}
