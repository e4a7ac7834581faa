/*
 * Shows a sample special offer with fixed texts, a fixed price and two sets of dragons, next to a
 * countdown. OnStart calls CreateSpecialPopUp, which resets the countdown to time and fills the
 * labels and icon rows. OnStep then lowers currenttime and rewrites the label through
 * FormatTimeSpan when the whole second changes. Reaching zero does nothing more than hold the
 * label there.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Economy;

/// <summary>Fills the mock-up of a special offer with made-up content. It sells nothing.</summary>
public sealed class SpecialOfferPopUpDataSetter : Component
{
    public Label Title = null!;
    public Label TitleDescription = null!;
    public Label DiscountPercentage = null!;
    public Label TimeRemaining = null!;
    public Label PriceTxt = null!;

    // Rows of three: an egg and what becomes of it.
    public List<Component_View_DrawnObjectIcon> DragonEvo1 = [];
    public List<Component_View_DrawnObjectIcon> DragonEvo2 = [];
    public List<Component_View_DrawnObjectIcon> DragonEvo3 = [];
    public List<Component_View_DrawnObjectIcon> DragonEvo4 = [];
    public SceneObject DragonEvolutionHolder = null!;

    // Layouts for three and for five rewards, which stay hidden.
    public SceneObject? Rew3Holder;
    public SceneObject? Rew5Holder;

    /// <summary>Seconds from which it counts down.</summary>
    public double time = 60;

    /// <summary>
    /// The order counts: Draw puts the first kind into the first icon of a row, and so on.
    /// </summary>
    private static readonly string[] _cats = ["Dragon_Cat_0", "Dragon_Cat_1_Root", "Dragon_Cat_2_Root"];
    private static readonly string[] _thunderers = ["Dragon_Zeus_0", "Dragon_Zeus_1_Root", "Dragon_Zeus_2_Root"];

    /// <summary>
    /// No clamped second can equal -1, so the first step writes the label.
    /// </summary>
    private int _secondsShown = -1;

    public double currenttime { get; private set; }

    protected override void OnStart() => CreateSpecialPopUp();

    protected override void OnStep()
    {
        // Unscaled time, so the countdown does not follow changes to the speed of the game clock.
        currenttime -= Stage.Clock.UnscaledDelta;
        // Clamps only the displayed value; currenttime itself goes on below zero.
        if ((int)Math.Max(currenttime, 0) is var seconds && seconds != _secondsShown)
            (_secondsShown, TimeRemaining.Text) = (seconds, FormatTimeSpan(TimeSpan.FromSeconds(seconds)));
    }

    public static string FormatTimeSpan(TimeSpan timeSpan)
    {
        // Builds from the smallest unit up, joining each larger one with the text so far. The
        // tests use totals, so a zero in the middle is kept: 3605 seconds gives 1 hour, 0 minutes
        // and 5 seconds, while 45 seconds gives seconds alone.
        var text = ScriptLocalization.Format("Store/Short_Seconds", timeSpan.Seconds);
        if (timeSpan.TotalMinutes >= 1)
            text = Digits.InReadingOrder(ScriptLocalization.Format("Store/Short_Minutes", timeSpan.Minutes), text);
        if (timeSpan.TotalHours >= 1)
            text = Digits.InReadingOrder(ScriptLocalization.Format("Store/Short_Hours", timeSpan.Hours), text);
        return timeSpan.Days >= 1 ? Digits.InReadingOrder(ScriptLocalization.Format("Store/Short_Days", timeSpan.Days), text) : text;
    }

    public void CreateSpecialPopUp()
    {
        currenttime = time;
        Rew3Holder?.Active = false;
        Rew5Holder?.Active = false;
        (Title.Text, TitleDescription.Text) = (ScriptLocalization.Get("Store/SpecialOffer"), nameof(TitleDescription));
        (DiscountPercentage.Text, PriceTxt.Text) = (CPRConverter.GetNumberByLocalize("70%"), OfferTexts.Money(49900));
        DragonEvolutionHolder.Active = true;
        Draw(_cats, DragonEvo1);
        Draw(_thunderers, DragonEvo2);
        Draw(_cats, DragonEvo3);
        Draw(_thunderers, DragonEvo4);
    }

    private static void Draw(string[] kinds, List<Component_View_DrawnObjectIcon> row)
    {
        // Stops at the shorter of the two, so a row with fewer or more icons than kinds is no
        // error.
        for (var i = 0; i < row.Count && i < kinds.Length; i++)
            DrawnObject.CreateIcon_ForView(kinds[i], row[i], anchorToBottomOfBounds: false);
    }
}
