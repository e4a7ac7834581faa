/*
 * Numbers the stretches of play and keeps index, start and end in a store, so that a session can
 * go on in a later run. The constructor decides between going on and starting anew, and End
 * records the moment from which the next break is measured. Times are in seconds.
 */
using System.Globalization;
using Quillmere.Services.Utilities;

namespace Quillmere.Analytics.OwnSdk;

/// <summary>A stretch of play. Who comes back within five minutes goes on with the last one.</summary>
public sealed class Session
{
    private const long LongestBreak = 300;
    private const string IndexKey = "lastSessionIndex";
    private const string StartKey = "lastSessionStartTime";
    private const string EndKey = "lastSessionEndTime";

    private readonly DictionaryFile _store;
    private readonly long _start;

    public Session(DictionaryFile store)
    {
        var now = TimeUtils.GetEpochTimestamp();
        (_store, _start, Index) = (store, store.GetLong(StartKey, -1), store.GetLong(IndexKey, 0));
        // After an end at 1000, coming back at 1299 goes on and at 1300 starts anew. A clock set
        // back gives a negative break and also starts anew, as does a store without a start.
        if (_start >= 0 && now - store.GetLong(EndKey, 0) is >= 0 and < LongestBreak)
            return;

        store.SetLong(StartKey, _start = now, flush: false);
        store.SetLong(IndexKey, ++Index, flush: true);
    }

    public long Index { get; }

    /// <summary>
    /// Counted from the stored start, so a resumed session includes its breaks.
    /// </summary>
    public long Seconds => TimeUtils.GetEpochTimestamp() - _start;

    public Dictionary<string, string> Details() =>
        new() { ["i"] = Index.ToString(CultureInfo.InvariantCulture), ["st"] = Seconds.ToString(CultureInfo.InvariantCulture) };

    public void End() => _store.SetLong(EndKey, TimeUtils.GetEpochTimestamp(), flush: true);
}
