namespace Quillmere.Tests;

/// <summary>Marks a static method that takes a <see cref="ScreenStage"/> and opens one screen on it, with plausible data.</summary>
/// <param name="place">Where the player is when the method is called.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SampleAttribute(Place place = Place.Map) : Attribute
{
    public Place Place { get; } = place;

    /// <summary>The screen is meant to have no way out, or one that takes more than taps and the back key.</summary>
    public bool StaysOpen { get; set; }
}
