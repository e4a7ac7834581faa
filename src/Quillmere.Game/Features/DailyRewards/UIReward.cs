/*
 * Draws one day's card in one of three looks, of which ShowOnly leaves a single one visible. The
 * public methods choose the look, and ShowDay sets the frame and the day label for those that are
 * given a day. SetReward without a day leaves both as they were.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.DailyRewards;

/// <summary>One day of the week: covered, served or eaten.</summary>
public sealed class UIReward : Component
{
    public Image background = null!;
    public Colour claimedColor = Colour.White;
    public Colour lockDayColor = Colour.White;
    public Colour rewardDayColor = Colour.White;
    public Label dayLabel = null!;
    public SceneObject covered = null!;
    public SceneObject claimed = null!;
    public SceneObject served = null!;
    public Component_View_DrawnObjectIcon rewardIcon = null!;
    public Label nameLabel = null!;
    public Label amountLabel = null!;

    public void SetReward(int day, Reward reward, bool isToday, bool isReady)
    {
        ShowDay(day, isToday);
        // Comes after ShowDay, which writes the numbered day into the same label and would
        // overwrite this text.
        if (isToday && isReady)
            dayLabel.Text = ScriptLocalization.Get("Script/Login_Bonus_Today_Bonus");
        SetReward(reward);
    }

    public void SetReward(Reward reward)
    {
        ShowOnly(served);
        if (rewardIcon.Show(reward.Name))
            (nameLabel.Text, amountLabel.Text) = (FeatureTexts.NameOf(reward.Name), "X" + Digits.Of(reward.Amount));
    }

    public void SetLockReward(int day)
    {
        ShowDay(day, isToday: false);
        ShowOnly(covered);
    }

    /// <summary>
    /// Hides the day label; ShowDay turns it on again, so a card can be filled anew.
    /// </summary>
    public void SetClaimedReward()
    {
        (background.PictureName, background.Colour, dayLabel.SceneObject.Active) = ("card", claimedColor, false);
        ShowOnly(claimed);
    }

    private void ShowDay(int day, bool isToday)
    {
        (background.PictureName, background.Colour, dayLabel.SceneObject.Active) = (isToday ? "card-picked" : "card", Colour.White, true);
        (dayLabel.Text, dayLabel.TextColour) = (ScriptLocalization.Format("Script/Time_Day", day), isToday ? rewardDayColor : lockDayColor);
    }

    /// <summary>
    /// Compares by reference: the look must be one of these three objects, or all of them are
    /// hidden.
    /// </summary>
    private void ShowOnly(SceneObject look) =>
        (covered.Active, claimed.Active, served.Active) = (look == covered, look == claimed, look == served);
}
