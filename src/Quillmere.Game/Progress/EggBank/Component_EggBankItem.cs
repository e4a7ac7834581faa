/*
 * Shows one egg of the bank and answers taps on it. SetData compares the new name with the one
 * drawn last, which tells whether to redraw and whether an egg has just been opened here. A tap
 * doesn't change the picture itself: opening renames the egg through HWEggBankManager, whose
 * Updated event makes the panel pass its eggs to the list again.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using static Quillmere.Progress.HWEggBankItemDefinition;

namespace Quillmere.Progress;

/// <summary>A cushion in the egg bank. A tap opens the egg on it, asks for its decision, or tells what came out.</summary>
public sealed class Component_EggBankItem : Component, IListData
{
    public SceneObject TapLabel = null!;
    public Component_View_DrawnObjectIcon ItemIcon = null!;

    private HWEggBankItemDefinition? _data;
    /// <summary>
    /// The name drawn last, kept apart from _data because opening renames the same object;
    /// comparing the objects would miss the change.
    /// </summary>
    private string? _iconName;

    public void SetData(object? value)
    {
        _data = value as HWEggBankItemDefinition;
        ItemIcon.Enabled = _data is not null;
        UpdateTapLabelState();
        var (before, name) = (_iconName, _data?.Name);
        if (name == before)
            return;

        _iconName = name;
        if (name is null)
        {
            // The egg has left this cushion, so its icon goes and no effect is played.
            ItemIcon.DrawnObj.OrNone()?.DestroyDrawnObject_UI_Icon();
            return;
        }

        DrawnObject.CreateIcon_ForView(name, ItemIcon, anchorToBottomOfBounds: true, removeParticleSystems: true);
        // The former name tells what happened. From "JeweledEggNormal" to another name, an egg was
        // opened; from null to "JeweledEggNormal", one has merely arrived and gets no effect.
        if (IsUnopened(before))
        {
            Reveal(PrefabDB.kPrefabName_JeweledEgg_RevealFX);
            AudioManager.Instance.Play(AudioManager.Instance.SplitOpenJeweledEggShort);
            Announce(MatchObjectDefinition.Definitions[name]!);
        }
        else if (IsDecision(before))
        {
            Reveal(PrefabDB.kPrefabName_DecisionEgg_RevealFX);
            AudioManager.Instance.Play(AudioManager.Instance.DecisionEggOpened);
        }
    }

    public void UpdateTapLabelState() => TapLabel.Active = IsUnopened(_data?.Name) || IsDecision(_data?.Name);

    public void OnClick()
    {
        if (_data is not { } egg)
            return;

        if (IsUnopened(egg.Name))
        {
            Open(egg);
        }
        else if (IsDecision(egg.Name))
        {
            // Set before the dialog opens, because Submit renames the egg that it finds here.
            HWDecisionEggManager.ProcessedEgg = egg;
            InLevel_UIEventHandler.Instance.ShowDecisionEggSelection();
        }
        else
        {
            Describe(MatchObjectDefinition.Definitions[egg.Name]!);
        }
    }

    /// <summary>A copy of an egg that is unopened itself leaves this one as it was.</summary>
    private static void Open(HWEggBankItemDefinition egg)
    {
        // CopiesAnEgg is true just when the bank holds an egg, which GetRandomEggName requires.
        // The random pick may be this very egg.
        var content = HWEggBankItemDropManager.GetEggContent(EggContentSlot.Unopened);
        if (content.CopiesAnEgg)
            HWEggBankManager.Open(egg, HWEggBankManager.GetRandomEggName());
        else if (content.GetKinds() is [_, ..] kinds)
            HWEggBankManager.Open(egg, Globals.RandomElement(kinds)!.PrefabName);
        else
            ErrorSink.Report($"\"{content.Type}\" in {HWEggBankItemDropManager.EggContentDataFileName} names no kind of object.");
    }

    private static void Describe(MatchObjectDefinition kind)
    {
        var hud = InLevel_UIEventHandler.Instance;
        // Colour shares from 0 to 1 become two hex digits: 1, 0.5 and 0 give "FF", "80" and "00",
        // so the name is wrapped in [FF8000] and [-]. Without a rarity nothing is appended.
        var rarity = kind.Rarity is { TextColor: var ink } known ? $" [{Hex(ink.R)}{Hex(ink.G)}{Hex(ink.B)}]({known.Name})[-]" : "";
        PopupManager.Show(
            ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                kind.Name, kind.DescriptionShort_Base + rarity, ScriptLocalization.Get("Script/Button_Okay"), obscureScreen: true,
                kind, showSpinningRaysForFocalObject: false, () => hud.OrNone()?.ShowEggBank(), confirmCallback: null),
            PopupAdditionMode.STACK);
        // The bank makes way for the description, and the callback above brings it back. By then
        // the HUD may be gone, hence OrNone there.
        hud.HideEggBank();

        static string Hex(float share) => $"{(int)MathF.Round(share * 255):X2}";
    }

    private void Reveal(string effect) => Globals.CreateParticlesOverUI(effect, ItemIcon.Get<Widget>()!, ItemIcon.SceneObject);

    private void Announce(MatchObjectDefinition found) => SceneObject.FindAbove<Modal_EggBank>()?.Announce(
        ScriptLocalization.Fill("Script/FoundItem", found.Name));
}
