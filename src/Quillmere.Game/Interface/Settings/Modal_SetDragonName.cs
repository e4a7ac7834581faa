/*
 * Takes a name for a dragon, checks it and reports the outcome. InitFromDefinition keeps the
 * record and fills the dialog; Event_OkayPressed turns away empty, unsuitable and profane names
 * and stores any other. Storing and closing both end in Finish, which passes the callback the name
 * or null.
 */
using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>Names a dragon; the template says how long a name may be. It is kept as labels draw it, between quotation marks.</summary>
public sealed class Modal_SetDragonName : ClosingDialog, IModalDialog
{
    public Label Header = null!;
    public Label FirstDragonLabel = null!;

    /// <summary>Stands in its place for any later dragon.</summary>
    public Label RenameLabel = null!;

    public TextField NameInputText = null!;
    public Component_View_DrawnObjectIcon DragonIconObj = null!;

    private SetDragonNamePopupDefinition? _record;

    public static string k_NO_NAME_FLAG => ScriptLocalization.Get("Script/TapToSetName");

    /// <summary>
    /// Checked anew at each use, because the dragon may go while the dialog is open.
    /// </summary>
    private Monster? Dragon => _record?.Dragon.OrNone() is { } dragon && dragon.Verify() ? dragon : null;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        if (def is not SetDragonNamePopupDefinition record)
            return;

        _record = record;
        if (Dragon is not { } dragon)
        {
            ErrorSink.Report("Trying to rename a dragon, but the dragon is either null or destroyed.");
            return;
        }

        Header.Text = ScriptLocalization.Get(record.IsFirstDragon ? "Script/FirstDragon_Header" : "Dialogs/Modal_RenameDragon_Header");
        (FirstDragonLabel.SceneObject.Active, RenameLabel.SceneObject.Active) = (record.IsFirstDragon, !record.IsFirstDragon);
        DragonIconObj.ShowFocal(dragon.Definition);
        NameInputText.placeholder?.Text = k_NO_NAME_FLAG;
        // A draft from a refused try goes before the stored name, which is shown without its
        // straight quotation marks.
        NameInputText.Text = record.Draft ?? PlayerText.Unshape(dragon.FirstName.Trim('"'));
        NameInputText.TakeFocus();
    }

    public void Event_OkayPressed()
    {
        if (Dragon is not { } dragon)
            return;

        var shaped = PlayerText.Shape(NameInputText.Text);
        if (string.IsNullOrWhiteSpace(shaped))
        {
            MessageTavin.Toast("FieldNameEmpty");
            return;
        }

        // One other character, such as "+", refuses the whole name.
        if (!shaped.All(static c => char.IsLetterOrDigit(c) || char.IsPunctuation(c) || char.IsWhiteSpace(c)))
        {
            // Kept in the record, as typed, for InitFromDefinition to put back.
            _record!.Draft = NameInputText.Text;
            Notices.Tell("Dialogs/Modal_RenameDragon_Header", "Script/String_Not_Valid");
            return;
        }

        var name = Quote(PlayerText.WithoutTags(shaped));
        if (ProfanityCheck.IsProfane(name))
        {
            Hide();
            ProfanityCheck.ShowNameNotAllowedModal(name);
            return;
        }

        if (dragon.Selected)
            dragon.SetLabel(name);
        dragon.FirstName = name;
        Finish(name);
    }

    public void Event_ClosePressed() => Finish(name: null);

    protected override void OnCreate() => NameInputText.Submitted = _ => Event_OkayPressed();

    /// <summary>
    /// Adds only the mark that is missing: Rex gets both, „Rex just the closing one. Needs at least
    /// one character.
    /// </summary>
    private static string Quote(string name) =>
        (name[0] is '"' or '„' or '“' or '”' ? "" : "\"") + name + (name[^1] is '"' or '“' or '”' ? "" : "\"");

    private void Finish(string? name)
    {
        // The callback is taken before the record is cleared, so a second call finds none. It runs
        // after Hide, when this dialog is already on its way out.
        var callback = _record?.Callback;
        _record = null;
        Hide();
        callback?.Invoke(name);
    }
}
