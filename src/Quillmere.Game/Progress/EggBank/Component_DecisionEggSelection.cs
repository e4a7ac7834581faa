/*
 * Draws one slot of a decision egg and lets a tap select it. The content comes from
 * HWDecisionEggManager.GetEgg, which remembers what it drew, so enabling the cell again doesn't
 * reroll it. A tap goes to the manager, whose Updated event brings the cells to
 * OnSelectionUpdated, where the selected one lights up and reports to its dialog.
 */
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Progress;

/// <summary>One of the three choices of a decision egg.</summary>
public sealed class Component_DecisionEggSelection : Component
{
    public SceneObject SpinningRays = null!;
    public SceneObject SelectionBackground = null!;
    public Label Title = null!;
    public Component_View_DrawnObjectIcon ItemIcon = null!;
    public Label Rarity = null!;
    public EggContentSlot Slot;

    protected override void OnEnable()
    {
        UpdateItem();
        OnSelectionUpdated();
    }

    /// <summary>
    /// Subscribed until destruction and not just while enabled. The event is static, so a cell that
    /// stayed on it would be kept alive.
    /// </summary>
    protected override void OnStart() => HWDecisionEggManager.Updated += OnSelectionUpdated;

    protected override void OnDestroy() => HWDecisionEggManager.Updated -= OnSelectionUpdated;

    /// <summary>A slot that drew nothing shows question marks, and can't be confirmed.</summary>
    public void UpdateItem()
    {
        var kind = HWDecisionEggManager.GetEgg(Slot) is { } name ? MatchObjectDefinition.Definitions[name] : null;
        (Title.Text, Rarity.Text) = (kind?.Name ?? ScriptLocalization.Get("Dialogs/DragonBook_QuestionMarks"), kind?.Rarity?.Name ?? "");
        ItemIcon.SceneObject.Active = kind is not null;
        if (kind is not null)
            DrawnObject.CreateIcon_ForView(kind.PrefabName, ItemIcon, anchorToBottomOfBounds: true);
    }

    public void OnSelectionUpdated()
    {
        var isSelected = SelectionBackground.Active = SpinningRays.Active = Slot == HWDecisionEggManager.SelectedSlot;
        if (isSelected)
            SceneObject.FindAbove<Modal_DecisionEgg>()?.ItemSelected();
    }

    public void OnClick()
    {
        // Selecting the same slot again raises no event, but the sound and the punch below still
        // play.
        HWDecisionEggManager.Select(Slot);
        AudioManager.Instance.Play(AudioManager.Instance.SelectedEgg);
        Tween.PunchScale(SceneObject, "PunchDecisionSlot", time: 1, xyGrowth: 0.1f);
    }
}
