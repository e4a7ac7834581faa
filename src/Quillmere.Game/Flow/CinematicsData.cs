using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>A camera journey that a tip starts: a row of the cinematics sheet.</summary>
public sealed partial class CinematicsData
{
    [Pending]
    public static void LoadData() { }
}
