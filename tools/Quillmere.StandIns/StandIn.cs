using Microsoft.AspNetCore.Builder;
using Quillmere.Engine;

namespace Quillmere.StandIns;

/// <summary>Plays the part of one outside service. <see cref="OutsideWorld"/> makes one of each class that derives from it.</summary>
public abstract class StandIn
{
    /// <summary>Set before any of its methods is called.</summary>
    public OutsideWorld World { get; internal set; } = null!;

    /// <summary>Adds what it answers over HTTP to the one server of all stand-ins. Requests come on other threads.</summary>
    protected internal virtual void Serve(WebApplication server) { }

    /// <summary>Points a game that is about to start at it: with settings, preferences or an adapter. Called for every start.</summary>
    protected internal virtual void Connect(Stage stage) { }
}
