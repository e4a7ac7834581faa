using Quillmere.Analytics;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>
/// The speech bubble in which a tip is told, with the speaker below it. The level stands still until it is tapped through.
/// </summary>
public sealed class View_TomeTipDialog : Component
{
    public Component_View_DrawnObjectIcon m_drawnSpeaker = null!;
    public Component_View_DrawnObjectIcon m_drawnFocalObject = null!;
    public Label m_label_focusObject = null!;

    /// <summary>For the text of a page without a thing.</summary>
    public SceneObject m_obj_textWide = null!;
    public Label m_label_textWide = null!;

    public SceneObject m_obj_textNarrow = null!;
    public Label m_label_textNarrow = null!;
    public Label m_label_header = null!;
    public SceneObject m_obj_pageCount = null!;
    public Label m_label_pageCount = null!;
    public SceneObject m_obj_nextArrow = null!;
    public SceneObject m_obj_doneCheckmark = null!;
    public SceneObject m_obj_prevArrow = null!;
    public Component_View_UITransition m_transitioner = null!;

    public Image bubble = null!;

    // What stands in the place of speaker and bubble at other times.
    public SceneObject? guide;
    public Widget? lowerEdge;

    private const double SecondsBeforePresses = 0.5;

    private TomeTip? _tip;
    private double _pageTurnedAt;

    /// <summary>A press that was meant for what the page covers must not turn it unread.</summary>
    private bool TakesPresses => _tip is not null && IsShowing && Stage.Clock.UnscaledTime >= _pageTurnedAt + SecondsBeforePresses;

    public bool IsShowing => m_transitioner.IsShowing;

    /// <summary>Tips that fell due while a dialog or a film was open, or the player's hand was busy.</summary>
    internal HashSet<TomeTip> Waiting { get; } = [];

    public void Show() => m_transitioner.Show(playOpenPageSound: false);

    public void Hide() => m_transitioner.Hide();

    /// <summary>Shows the current page of a tip.</summary>
    public void SetData(TomeTip tomeTip)
    {
        (_tip, _pageTurnedAt) = (tomeTip, Stage.Clock.UnscaledTime);
        var page = tomeTip.CurrentStep;
        SceneObject.Active = true; // a bubble has to be there before it can hold a speaker
        ShowThings(page);
        m_label_header.Text = tomeTip.m_locKey_header.Length > 0 ? ScriptLocalization.Get(tomeTip.m_locKey_header) : "";

        m_obj_pageCount.Active = tomeTip.HasMultiplePages;
        if (tomeTip.HasMultiplePages)
            m_label_pageCount.Text = CPRConverter.GetNumberByLocalize($"{page.PageNumber}/{tomeTip.NumPages}");
        m_obj_prevArrow.Active = page.PageNumber > 1;
        m_obj_nextArrow.Active = !tomeTip.OnLastPage;
        m_obj_doneCheckmark.Active = tomeTip.OnLastPage;

        (m_obj_textNarrow.Active, m_obj_textWide.Active) = (page.HasFocalObject, !page.HasFocalObject);
        var text = page.HasFocalObject ? m_label_textNarrow : m_label_textWide;
        text.Text = page.Text;
        FitBubble(text, page.HasFocalObject);
        Tween.PunchScale(bubble.SceneObject, "Punch TomeTip", time: 1, xyGrowth: 0.025f);
        BouncingArrow.Enable(page.ArrowID);
    }

    /// <summary>Turns the page, or closes the last one.</summary>
    public void Tapped()
    {
        if (!TakesPresses)
            return;

        _tip!.Advance();
        if (_tip.DialogComplete)
            Finish();
        else
            SetData(_tip);
    }

    public void PreviousTapped()
    {
        if (!TakesPresses)
            return;

        _tip!.GoBackOnePage();
        SetData(_tip);
    }

    protected override void OnEnable() => ShowWhatItCovers(false);

    /// <summary>The back key reads on, but not below a dialog.</summary>
    protected override void OnStep()
    {
        if (!Stage.Input.WasPressed(Key.Back) || Component_View_IsModal.AreAnyPopupsShowing())
            return;

        AndroidBackPathItem.StayHere();
        Tapped();
    }

    protected override void OnDisable() => ShowWhatItCovers(true);

    private static DrawnObject? ShowIcon(string prefab, Component_View_DrawnObjectIcon holder, bool isSpeaker)
    {
        holder.SceneObject.Active = prefab.Length > 0;
        return prefab.Length == 0 ? null : DrawnObject.CreateIcon_ForView(
            prefab, holder, anchorToBottomOfBounds: isSpeaker, removeParticleSystems: true, RenderQueueModifierID.FRONT,
            changeSortingLayer: !isSpeaker, SortOrderTransferTypeID.CollapseToZ);
    }

    /// <summary>Creatures look to the right by nature, and here they have to look at the text.</summary>
    private static void TurnToText(DrawnObject? icon)
    {
        if (icon is { IsABeing: true, m_root: { LocalScale.X: > 0 } root })
            root.LocalScale *= new System.Numerics.Vector3(-1, 1, 1);
    }

    private void ShowWhatItCovers(bool shows)
    {
        guide?.Active = shows;
        lowerEdge?.Opacity = shows ? 1 : 0;
    }

    private void ShowThings(TomeTipStep page)
    {
        bubble.PictureName = page.HasSpeaker ? "bubble" : "bubble-plain"; // its tail points at who speaks
        var speaker = ShowIcon(page.SpeakerPrefab, m_drawnSpeaker, isSpeaker: true);
        if (page.SpeakerPrefab is not (PrefabDB.kPrefabName_RivuIdle or "Dragon_ZEZA_Dialog"))
            TurnToText(speaker);

        var thing = ShowIcon(page.FocalObjectPrefab, m_drawnFocalObject, isSpeaker: false);
        TurnToText(thing);
        m_label_focusObject.SceneObject.Active = page.HasFocalObject;
        m_label_focusObject.Text = thing?.Definition?.Name ?? "";
    }

    /// <summary>The bubble grows with its text, which therefore has one size on all pages.</summary>
    private void FitBubble(Label text, bool showsThing)
    {
        const float HeaderAndMargins = 150;
        const float LeastHeight = 270;
        const float HeightWithThing = 380;
        bubble.Height = Math.Max(text.Height + HeaderAndMargins, showsThing ? HeightWithThing : LeastHeight);
    }

    private void Finish()
    {
        Hide();
        _tip!.TomeTipFinishedShowing();
        AnalyticsManager.Instance.TutorialEvent(AnalyticeInitializing.GetCurrencyParameters(),
            new TutorialParameters { StepName = _tip.ID });
    }
}
