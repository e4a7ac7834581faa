using System.Linq;
using System.Xml.Linq;
using Quillmere.Core.Sheets;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>
/// Makes the templates of board objects that have no file of their own. Their row in an object sheet names the base in the column
/// "Template" and the drawing, with its colours, in the column "Picture".
/// </summary>
public sealed class ObjectTemplates
{
    private const string UsualBase = "BoardObject";
    private const string TallBase = "TallObject";

    /// <summary>A little smaller than drawn, so that the cell shows around a thing's foot and neighbours can be judged.</summary>
    private const string SizeOnOneCell = "0.88";

    private static readonly string[] _sheets =
    [
        "_Data_Object Definitions", "_Data_Object Definitions - Event", "_Data_Monster Definitions", "_Data_Monster Definitions - Event",
        "_Data_Enemy Definitions",
    ];

    private Dictionary<string, ExcelRow> _rows = [];
    private int _version = -1;

    public XElement? Make(string name)
    {
        var content = Stage.Current.Content;
        if (_version != content.Version)
            (_rows, _version) = (ReadRows(content), content.Version);
        if (!_rows.TryGetValue(name, out var row))
            return null;

        var picture = Cell("Picture", name);
        var standsOnOneCell = row.HasColumn("Off-Grid") && Cell("Off-Grid", "") == "" && Cell("W", "1") == "1" && Cell("H", "1") == "1";
        return new XElement("object", new XAttribute("from", Cell("Template", IsTall(picture) ? TallBase : UsualBase)),
            new XElement("change", new XAttribute("name", "Object"), standsOnOneCell ? new XAttribute("scale", SizeOnOneCell) : null,
                new XElement("SpriteRenderer", new XAttribute("Picture", picture))));

        bool IsTall(string drawing) =>
            Picture.Exists(content, drawing) && Picture.Get(content, drawing).Size is var size && size.Y > size.X;

        string Cell(string column, string usual) => row.HasColumn(column) && row[column] is { HasValue: true } cell ? cell.String() : usual;
    }

    /// <summary>For the content check: every object of the sheets can be made.</summary>
    internal static void Check(ContentCheck check)
    {
        foreach (var sheet in _sheets.Where(s => check.Content.Has(ContentKind.Sheets, s)))
            foreach (var row in new ExcelTextDatabase(sheet).Rows)
                check.Template(row["Prefab"].String(), check.Content.FileOf(ContentKind.Sheets, sheet));
    }

    private static Dictionary<string, ExcelRow> ReadRows(ContentFolder content)
    {
        var rows = new Dictionary<string, ExcelRow>();
        foreach (var sheet in _sheets.Where(s => content.Has(ContentKind.Sheets, s)))
            foreach (var row in new ExcelTextDatabase(sheet).Rows)
                rows.TryAdd(row["Prefab"].String(), row);
        return rows;
    }
}
