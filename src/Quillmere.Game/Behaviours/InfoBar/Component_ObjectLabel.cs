/*
 * Hangs a text over a board object and gives it back for saving. Create adds the component to the
 * owner, makes the text holder from a prefab, fills it and then places it above the owner.
 * SetLabel decides between a term and plain text. The holder is a scene object of its own, so this
 * component also removes it.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>A text over a board object. It keeps the term, so that another language translates it anew.</summary>
public sealed class Component_ObjectLabel : Component
{
    private const float Gap = 0.05f;

    private DrawnObject _owner = null!;
    /// <summary>
    /// What SetLabel was given, before any translation. This is what gets saved; writing to Text
    /// directly does not change it.
    /// </summary>
    private string _termOrText = "";
    private Localization_TextObjectToggler? _holder;

    /// <summary>What is read over the object now.</summary>
    public string Text
    {
        get => Holder?.GetText() ?? "";
        set => Holder?.SetText(value);
    }

    /// <summary>
    /// Reports on each use while the holder is missing or destroyed; Text then reads as empty and
    /// writes are dropped.
    /// </summary>
    private Localization_TextObjectToggler? Holder
    {
        get
        {
            if (_holder.IsAlive())
                return _holder;

            ErrorSink.Report($"The label of {_owner} has no text holder.");
            return null;
        }
    }

    /// <summary>Hangs a text, or the text of a term, over an object.</summary>
    public static Component_ObjectLabel Create(DrawnObject owner, string text)
    {
        var label = owner.SceneObject.Add<Component_ObjectLabel>(label => label._owner = owner);
        label._holder = Globals.CreateFromPrefab(PrefabDB.kPrefabName_ObjectLabel1)?.FindBelow<Localization_TextObjectToggler>();
        label.SetLabel(text);
        label.PutOnTop();
        return label;
    }

    public void SetLabel(string text)
    {
        _termOrText = text;
        // A text that is no known term is shown as it stands.
        if (ScriptLocalization.Find(text) is null)
            Text = text;
        else
            Holder?.SetText_ByLocKey(text);
    }

    public SaveData_ObjectLabelComponent GetSaveDataObject() => new() { m_labelText = _termOrText };

    protected override void OnDestroy()
    {
        if (_holder.IsAlive())
            _holder.SceneObject.Destroy();
    }

    private void PutOnTop()
    {
        // Without a root there are no bounds to measure, so the holder stays where the prefab put
        // it.
        if (!_holder.IsAlive() || _owner.m_root is not { } root)
            return;

        // Measured once: with the highest point at 1.2 the text sits at 1.25. After that it moves
        // with its new parent.
        _holder.SceneObject.Position = new Vector3(_owner.X, Globals.GetTotalBounds(root).Max.Y + Gap, _owner.Z);
        _holder.SceneObject.SetParent(_owner.m_localPositionAnimTarget);
    }
}
