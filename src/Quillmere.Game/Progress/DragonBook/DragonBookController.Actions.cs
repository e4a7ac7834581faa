/*
 * Answers the buttons of a shown entry. Each handler starts from the guid in the view and looks
 * the entry or the board object up again, doing nothing if it is gone. OnMerge only asks;
 * MergeConfirmed then takes the partners out of the book, starts the match on the board and puts
 * them back if the match is refused. OnRename and OnInfo open dialogs of their own.
 */
using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Progress;

// The three buttons of an entry: merge, rename, tell more.
public sealed partial class DragonBookController
{
    public void OnMerge(DragonBookItemView shown)
    {
        if (book.GetItem(shown.id) is not { } entry)
            return;

        // The number offered rests on entry.merge, which UpdateItemViews set when the page was
        // last drawn.
        var (kind, count) = (MatchObjectDefinition.Definitions[entry.prefab]!, Digits.Of(CountToMerge(entry)));
        var header = ScriptLocalization.Get("Script/MergeN").Replace("{N}", count, StringComparison.Ordinal);
        var body = ScriptLocalization.Get("Script/Dialog_ConfirmMerge_Body")
            .Replace("{N}", count, StringComparison.Ordinal).Replace("{PLURAL}", kind.NamePlural, StringComparison.Ordinal);
        PopupManager.Show(
            ModalGeneric2ButtonDefinition.Presets.Simple2Button(
                header, body, ScriptLocalization.Get("Script/Button_Merge"), ScriptLocalization.Get("Script/Button_Cancel"),
                () => MergeConfirmed(entry), redButtonCallback: null, closedCallback: null, closeWithExternalTap: true, obscureScreen: true,
                kind, showSpinningRaysForFocalObject: false),
            PopupAdditionMode.STACK);
    }

    /// <summary>The book stays shut, so that the player sees it happen. Sleepers are fetched out of bed for it.</summary>
    public void MergeConfirmed(DragonBookItem entry)
    {
        PopupManager.RemoveFromQueue(DragonBookView.TemplateName);
        // The board may have changed while the dialog was open, so the target is looked up anew.
        if (Find(entry.guid) is not { } target)
            return;

        // The target is one of the number, so for a merge of five at most four others are taken.
        var others = DrawnObject.DrawnObjectLists[target.Definition]!
            .Where(obj => obj != target && obj.IsMergeableFromDragonBookUI()).Take(CountToMerge(entry) - 1).ToList();
        if (!MergeTally.IsEnough(others.Count + 1))
            return; // one of the three is being carried

        List<DrawnObject> partners = [target, .. others];
        // They leave the book before the page is redrawn, so that it no longer shows what is about
        // to merge. A later OnMergeStart or OnObjDestroy for them finds no entry and changes
        // nothing.
        partners.ForEach(partner => book.RemoveObj(partner));
        if (view.SceneObject.Active && view.GetActiveTab() is { } open)
            ShowPage(open);
        partners.ForEach(static partner => partner.AsMonster?.TryEjectFromHome());
        (target.MatchPartners ??= []).AddRange(others);
        // When the match does not start, OnObjSpawn enters each partner again, provided it is
        // still valid and not already in the book.
        if (!target.TryActivateMatch())
            partners.ForEach(OnObjSpawn);
    }

    public void OnRename(DragonBookItemView shown)
    {
        // An egg is no Monster, so for it nothing opens.
        if (Find(shown.id) is Monster dragon)
            PopupManager.Show(new SetDragonNamePopupDefinition(isFirstDragon: false, dragon, Renamed), PopupAdditionMode.STACK);

        void Renamed(string? name)
        {
            // An empty answer keeps the old name.
            if (string.IsNullOrEmpty(name))
                return;

            // The entry may have left the book while the popup was open, hence the
            // null-conditional assignment.
            book.GetItem(shown.id)?.name = name;
            shown.OrNone()?.SetName(name);
        }
    }

    public void OnInfo(DragonBookItemView shown)
    {
        if (Find(shown.id) is not { Definition: var kind } obj)
            return;

        // An egg fills only header and body; the two further texts stay empty.
        var (header, body, second, third) = obj is Monster dragon ? Describe(dragon) : (kind.Name, kind.DescriptionShort_Base, "", "");
        PopupManager.Show(
            ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                header, body, second, third, ScriptLocalization.Get("Script/Button_Okay"), obscureScreen: true,
                kind, showSpinningRaysForFocalObject: false, modalClosedCallback: null, confirmCallback: null),
            PopupAdditionMode.STACK);
    }

    /// <summary>
    /// Merge3 and None both give 3.
    /// </summary>
    private static int CountToMerge(DragonBookItem entry) => entry.merge == DragonBookItem.MergeInfo.Merge5 ? 5 : 3;

    /// <summary>Persian gets a label for each line.</summary>
    private static (string Header, string Body, string Second, string Third) Describe(Monster dragon)
    {
        const string Ink = Globals.k_defaultDialogTextColorRed;
        var kind = dragon.MonsterDef;
        // A dragon that was never named goes by the name of its kind.
        var name = dragon.FirstName.Length > 0 ? dragon.FirstName : kind.Name;
        var level = ScriptLocalization.Fill("Script/ObjectLevelLabel_WithNumber", Digits.Of(kind.VisibleLevel));
        var (power, work) = (ScriptLocalization.Get("Script/DragonPower"), ScriptLocalization.Get("Script/CampActionsLabel"));
        // Right to left, each text has the number before the colon, as in "40 : power", and starts
        // with its own colour code. Otherwise one body holds all three lines.
        return LocalizeDetect.IsRight2Left
            ? (name, $"{Ink}{level} : {kind.ChainName}", $"{Ink}{Digits.Of(kind.DragonPower)} : {power}",
                $"{Ink}{Digits.Of(kind.WorkCapacity)} : {work}")
            : (name,
                $"[5959b5]{level}[-] ({kind.ChainName})\n{power}: [008040]{kind.DragonPower}[-]\n{work}: [b02e36]{kind.WorkCapacity}[-]",
                "", "");
    }
}
