/*
 * Plants one known fault at a time in a fresh level and demands that a RandomPlayer complains of
 * it within a single action. Each case goes through Play, so it covers the whole path from the
 * auditor or GetOut to the message of the failure.
 */
using NUnit.Framework;
using Quillmere.Economy;
using Quillmere.Interface;

namespace Quillmere.Tests.RandomPlay;

/// <summary>A run without a fault proves something only if a fault would have been seen.</summary>
[Category("Long")]
public class RandomPlayerTests
{
    /// <summary>
    /// The key is both the name of the case and the words that the failure must contain, so
    /// rewording a complaint means changing it here too.
    /// </summary>
    private static readonly Dictionary<string, Action<ScreenStage>> _faults = new()
    {
        ["without a booking"] = static _ => Currencies.Premium += 5,
        ["A charge of 900 Premium"] = static _ => Currencies.Charge(CurrencyID.Premium, 900),
        ["nobody has paid for"] = static _ => Currencies.Credit(CurrencyID.Premium, 100, EnumEconEarnType.IAP, null),
        ["came by itself"] = static _ => Currencies.Credit(CurrencyID.Energy, 3, EnumEconEarnType.TIME_PASS, null),
        ["twice"] = static stage =>
        {
            var gem = stage.Put("Premium_1_Root");
            gem.CollectAs(CurrencyID.Premium);
            gem.CollectAs(CurrencyID.Premium);
        },
        ["no way out"] = static stage =>
        {
            // With its Book inactive, the modal dialog stays until GetOut runs out of tries.
            var dialog = stage.Templates.Create("Dialog", stage.Widgets.Root!.SceneObject)!;
            dialog.Get<Engine.Widgets.Panel>()!.Depth = 95;
            dialog.Find("Book")!.Active = false;
            dialog.GetOrAdd<Component_View_IsModal>();
        },
    };

    private static IEnumerable<string> Complaints => _faults.Keys;

    [Test]
    public void AFaultIsSeen([ValueSource(nameof(Complaints))] string complaint)
    {
        using var stage = new ScreenStage(Place.Level);
        // Made before the fault is planted, because its constructor already audits once.
        using var player = new RandomPlayer(stage, seed: 1, "planted");
        _faults[complaint](stage);
        Assert.That(() => player.Play(actions: 1), Throws.TypeOf<AssertionException>().With.Message.Contains(complaint));
    }
}
