namespace Quillmere.Saves;

/// <summary>
/// Things that an open menu, a routine or an animation will hand over later. They are the player's from now on: if the game or the scene
/// ends first, the camp drops them.
/// </summary>
public sealed class Parcel
{
    internal Parcel(List<SaveData_DrawnObject> things) => Things = things;

    internal List<SaveData_DrawnObject> Things { get; }

    /// <summary>Call it in the frame in which the things are handed over, or taken back. False when they wait for the camp by now.</summary>
    public bool Arrive() => HWSaveLoad.Forget(this);
}
