using System.Numerics;

namespace Quillmere.Saves;

/// <summary>A place as a tree with the values "x", "y" and "z".</summary>
public sealed class SyncData_Vector3 : HWSyncObject
{
    public static SyncData_Vector3 Migrate(Vector3 vector) => new() { ["x"] = vector.X, ["y"] = vector.Y, ["z"] = vector.Z };

    public Vector3 ToVector3() => new(GetFloat("x"), GetFloat("y"), GetFloat("z"));
}
