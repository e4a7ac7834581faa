/*
 * Offers languages as rows of a grid and switches to the chosen one when the player saves.
 * InitFromDefinition builds the rows and marks the present language. A press on a row only moves
 * _selection and the highlight; Event_SaveAndExit hands the choice to LanguageManager.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>Lets the player pick one of the languages that have a column in the texts.</summary>
public sealed class Modal_LanguageSelector : ClosingDialog, IModalDialog
{
    public Grid m_grid = null!;

    private LanguageSelectorItem? _selection;

    /// <summary>The codes by which servers know the language slots, in the order in which the languages are offered.</summary>
    public static IReadOnlyDictionary<int, string> LocalizedLanguageIndexToCode { get; } = new OrderedDictionary<int, string>
    {
        [2] = "en",
        [16] = "frs",
        [6] = "es",
        [5] = "de",
        [14] = "nl",
        [4] = "frc",
        [11] = "it",
        [9] = "pt-BR",
        [10] = "ru",
        [15] = "tr",
        [12] = "zh-CN",
        [13] = "zh-TW",
        [7] = "ja",
        [8] = "ko",
        [17] = "Ar",
    };

    public List<LanguageSelectorItem> GridChildren { get; } = [];

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        // A dialog that is kept gets this call at each showing, so rows are added only while there
        // are none.
        if (GridChildren.Count == 0)
            foreach (var (slot, code) in LocalizedLanguageIndexToCode)
                if (Stage.Content.Texts.Speaks(slot))
                    AddRow(slot, code);

        // If no row has the present language, the earlier selection stays. At a first showing that
        // is none, and saving then changes nothing.
        Select(GridChildren.Find(static row => row.LanguageCode == LocalizeDetect.Language) ?? _selection);
    }

    /// <summary>Nothing changes before the player agrees.</summary>
    public void Event_LanguageSelected(LanguageSelectorItem row)
    {
        Select(row);
        Modal_Settings.PlayToggleSound(on: true);
    }

    public void Event_SaveAndExit()
    {
        // The text of the label itself is the argument, so changing what the row displays also
        // changes which language is asked for.
        if (_selection is not null)
            LanguageManager.PlayerSelectedNewLanguage(_selection.label_languageName.Text);
        Hide();
    }

    public void Event_CancelCloseBox() => Hide();

    private void AddRow(int slot, string code)
    {
        var template = PrefabDB.GetPrefab(PrefabDB.kPrefabName_LanguageSelectionItem);
        if (template?.Create(m_grid.SceneObject).Get<LanguageSelectorItem>() is not { } row)
            return;

        // Searches backwards, from the code of the slot to the name. First throws if no name has
        // that code, so a slot on offer needs an entry there.
        row.SetInfo(LanguageManager.LocalizedLanguageNameToCode.First(language => language.Value == Language.All[slot].Code).Key, code);
        row.greeting.Text = Stage.Content.Texts.Find("Script/Language_Hello", slot) ?? "";
        GridChildren.Add(row);
    }

    private void Select(LanguageSelectorItem? chosen)
    {
        _selection = chosen;
        foreach (var row in GridChildren)
        {
            if (row == chosen)
                row.ShowSelectionHighlight();
            else
                row.HideSelectionHighlight();
        }
    }
}
