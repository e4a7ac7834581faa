using System.Globalization;

namespace Quillmere.Core.Sheets;

/// <summary>One cell of a data sheet. What can't be converted is reported and reads as the default.</summary>
public sealed class ExcelCell(string cellData = "", string columnHeader = "(unknown)")
{
    public readonly string ColumnHeader = columnHeader;
    public readonly string cellData = cellData;

    public bool HasValue => cellData.Length > 0;

    public static implicit operator string(ExcelCell cell) => cell.cellData;

    public static implicit operator string[]?(ExcelCell cell) => cell.StringArray();

    public static implicit operator int(ExcelCell cell) => cell.Int32();

    public static implicit operator float(ExcelCell cell) => cell.Float();

    public static implicit operator bool(ExcelCell cell) => cell.Bool();

    public static implicit operator RangeI?(ExcelCell cell) => cell.RangeI();

    public static implicit operator RangeF?(ExcelCell cell) => cell.RangeF();

    public string String() => cellData;

    public override string ToString() => cellData;

    public string StringNoSpaces() => cellData.Replace(" ", "", StringComparison.Ordinal);

    /// <summary>The trimmed parts between commas; none for an empty cell.</summary>
    public string[]? StringArray() => HasValue ? cellData.Split(',', StringSplitOptions.TrimEntries) : null;

    public int Int32() => HasValue ? Convert(nameof(Int32), "an Int32", ParseInt) : 0;

    /// <param name="usual">Stands for an empty or broken cell.</param>
    public float Float(float usual = 0) => HasValue ? Convert(nameof(Float), "a float", ParseFloat, usual) : usual;

    /// <summary>True for "x", "true", "t" and "1" in any case.</summary>
    public bool Bool() => cellData.ToLowerInvariant() is "x" or "true" or "t" or "1";

    public T Enum<T>() where T : struct, Enum => cellData.ToEnum<T>();

    /// <summary>"2,5", or "3" for a range of one number; none for an empty cell.</summary>
    public RangeI? RangeI() => Range(nameof(RangeI), ParseInt, static (min, max) => new RangeI(min, max));

    /// <summary>"0.5,2", or "1.5" for a range of one number; none for an empty cell.</summary>
    public RangeF? RangeF() => Range(nameof(RangeF), ParseFloat, static (min, max) => new RangeF(min, max));

    // Sheets are written in one way, whatever the language of the system.

    private static int ParseInt(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    private static float ParseFloat(string text) =>
        float.Parse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture);

    private TRange? Range<T, TRange>(string kind, Func<string, T> parse, Func<T, T, TRange> create) where TRange : class
    {
        if (!HasValue)
            return null;

        var parts = cellData.Split(',');
        if (parts.Length <= 2)
            return Convert(kind, "a " + kind, _ => create(parse(parts[0]), parse(parts[^1])));

        ErrorSink.Report($"Error in ExcelCell::{kind}(). Trying to convert:\n\n   {cellData}\n\n...to a {kind}. "
            + $"This expects 1 or 2 numbers, but it got {parts.Length}.  Under row {ColumnHeader}.");
        return null;
    }

    private T? Convert<T>(string method, string kind, Func<string, T> parse, T? usual = default)
    {
        try
        {
            return parse(cellData);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            ErrorSink.Record(exception,
                $"Error in ExcelCell::{method}(). Trying to convert:\n\n   {cellData}\n\n...to {kind} under row {ColumnHeader}.");
            return usual;
        }
    }
}
