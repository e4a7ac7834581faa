using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Behaviours;

/// <summary>A monument that becomes the next of its chain when dragons have worked on it enough.
/// Its strength is the work that is done, which saves that with the level.</summary>
public sealed class VidovoriMonument : Component
{
    public const string K_CHAIN_NAME = "Vidovori Monuments";

    /// <summary>By item level. A dragon gives its tier for each job.</summary>
    public static readonly IReadOnlyList<float> WorkRequiredPerLevel =
        [0, 10, 100, 200, 400, 1000, 2000, 3500, 5000, 7500, 10000, 15000, 25000, 50000];

    private DrawnObject _owner = null!;
    private WorkableOn? _work;
    private MatchObjectDefinition? _next;

    public bool HasNextMonument => _next is not null;

    protected override void OnStart()
    {
        (_owner, _work) = (Get<DrawnObject>()!, Get<WorkableOn>());
        var kind = _owner.Definition;
        var last = WorkRequiredPerLevel.Count - 1;
        if (kind.ChainPosition > last)
        {
            ErrorSink.Report("Hit the end of the Work Required per Level array in DragonMonument component for Monument with "
                + $"chain position: {kind.ChainPosition}");
        }

        _work?.Init(WorkRequiredPerLevel[kind.ChainPosition > last ? last : Math.Clamp(kind.ItemLevel, 0, last)]);
        _next = DiscoveryChain.DiscoveryChains[K_CHAIN_NAME]?.GetNextAfter(kind);
        Enabled = HasNextMonument && !_owner.IsIcon;
        if (Enabled && kind.UsesDynamicStrength && _owner.Strength > 0)
            _work?.AddWorkProgress(_owner.Strength);
    }

    protected override void OnStep()
    {
        _owner.m_dynamicStrength = _work?.WorkProgress ?? 0;
        if (_work is not { Done: true })
            return;

        Enabled = false;
        _owner.DestroyAndReplaceWith(_next!, wasConstructed: false);
    }

    /// <summary>Asks whether all dragons should come.</summary>
    public void Tapped() => PopupManager.Show(
        ModalGeneric2ButtonDefinition.Presets.Simple2Button(
            ScriptLocalization.Get("Script/Dialog_SendAllDragons_Title"), ScriptLocalization.Get("Script/Dialog_SendAllDragons_Body"),
            ScriptLocalization.Get("Script/Button_SendDragons"), obscureScreen: true, Event_SendConfirmed),
        PopupAdditionMode.STACK);

    public void Event_SendConfirmed()
    {
        if (_owner.IsAlive())
            Monster.SendAllAvailableToWorkOn(_owner);
    }
}
