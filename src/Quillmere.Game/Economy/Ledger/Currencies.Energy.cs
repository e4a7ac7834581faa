using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Economy;

// Energy comes back with time.
public static partial class Currencies
{
    [Pending]
    public static TimeStamp? s_nextEnergyTime => null;

    [Pending]
    public static void UpdateEnergyFromAppointment() { }
}
