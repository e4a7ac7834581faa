/*
 * Shows a panel with one dragon's icon, name and work capacity, and passes yes or no to the
 * callback given to Show, which serves for one answer only.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Behaviours;

/// <summary>Asks whether one dragon should be woken.</summary>
public sealed class Component_WakeDragon : Component
{
    public Component_View_UITransition transition = null!;
    public Label dragonDescriptionLabel = null!;
    public Component_View_DrawnObjectIcon dragonIcon = null!;

    private Action<bool>? _answered;

    public void Show(Monster monster, Action<bool>? callback)
    {
        _answered = callback;
        transition.Show();
        DrawnObject.CreateIcon_ForView(monster.Definition.PrefabName, dragonIcon, anchorToBottomOfBounds: false);
        dragonDescriptionLabel.Text = ScriptLocalization.Fill("Script/RV_Wake_GetDialog_Body_2",
            monster.FirstName.Length > 0 ? monster.FirstName : monster.Definition.Name, Digits.Of(monster.MonsterDef.WorkCapacity));
    }

    public void OnConfirm() => Answer(true);

    public void OnCancel() => Answer(false);

    public void Hide() => transition.Hide();

    private void Answer(bool isYes)
    {
        Hide();
        // The callback is cleared before it is called. If it opens the question again through
        // Show, the new callback is kept, and a second press on a button finds nothing left to
        // answer.
        var answered = _answered;
        _answered = null;
        answered?.Invoke(isYes);
    }
}
