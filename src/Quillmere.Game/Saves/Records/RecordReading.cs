using Quillmere.Interface;

namespace Quillmere.Saves;

/// <summary>What reading has in common for many save records.</summary>
internal static class RecordReading
{
    /// <summary>Reads the format version, with which every record begins. One below 1 never existed and is reported.</summary>
    public static bool ReadFormat(this HWBinaryReader r, string record)
    {
        var format = r.Read<int>();
        if (format < 1)
            GuiManager.ErrorMessage($"Unsupported save format ({format}) when loading: {record}");
        return format >= 1;
    }

    /// <summary>A count, then so many records.</summary>
    public static List<T> ReadRecords<T>(this HWBinaryReader r, Func<HWBinaryReader, T> read)
    {
        var records = new List<T>(); // without a capacity: in a damaged file the count may be anything
        for (var left = r.Read<int>(); left > 0; left--)
            records.Add(read(r));
        return records;
    }
}
