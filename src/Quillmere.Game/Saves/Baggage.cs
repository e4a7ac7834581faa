using System.Linq;

namespace Quillmere.Saves;

/// <summary>What is the player's although it lies in no level: things that wait for the camp, and things on their way to the player.</summary>
/// <param name="waiting">What the last save kept.</param>
internal sealed class Baggage(List<SaveData_DrawnObject> waiting)
{
    public List<SaveData_DrawnObject> Waiting { get; } = waiting;

    /// <summary>So many of those that wait, counted from the first, the camp has dropped; they wait on until it is saved.</summary>
    public int InCamp { get; set; }

    public List<Parcel> OnTheWay { get; } = [];

    /// <summary>All that a player who comes back has not found in the camp yet.</summary>
    public List<SaveData_DrawnObject> Left => [.. Waiting.Skip(InCamp), .. OnTheWay.SelectMany(static parcel => parcel.Things)];

    public int LeftCount => Waiting.Count - InCamp + OnTheWay.Sum(static parcel => parcel.Things.Count);

    /// <summary>Who was to hand them over goes with the scene, so the camp will.</summary>
    public void TakeOverParcels()
    {
        foreach (var parcel in OnTheWay)
            Waiting.AddRange(parcel.Things);
        OnTheWay.Clear();
    }
}
