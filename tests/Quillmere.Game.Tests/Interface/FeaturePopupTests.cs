/*
 * Checks how feature popups cover one another and hold up the level beneath them. Add builds a
 * bare popup below the current UIController and has it adopted, after which OpenPopup can find it
 * by its type.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Tests.Interface;

public class FeaturePopupTests
{
    private static IUIController Popups => UIController.Current!;

    [Test]
    public void OnlyTheTopPopupIsSeenAndTheLevelWaitsUnderIt()
    {
        using var stage = new ScreenStage(Place.Level);
        var (inbox, portal) = (Add(PopupType.Inbox), Add(PopupType.Portal));
        Popups.OpenPopup(PopupType.Inbox);
        Popups.OpenPopup(PopupType.Portal);
        // The covered inbox counts as open although it is inactive; IsOpen and IsActive are
        // therefore not interchangeable.
        Assert.That((inbox.IsActive, inbox.IsOpen, portal.IsActive, Game.IsModalShowingInLevel), Is.EqualTo((false, true, true, true)));

        // In spite of its name, this call takes away the top popup alone, and the inbox beneath
        // becomes active again.
        Popups.CloseAllPopup();
        Assert.That((Popups.TopPopup, inbox.IsActive), Is.EqualTo((inbox, true)));

        Popups.OpenPopup(PopupType.None);
        Assert.That(stage.Errors.Single(), Does.Contain("not found"));
        Assert.That(inbox.IsActive, "a popup without a template hides nothing");

        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That((Popups.IsAnyPopupOpen(), Game.IsModalShowingInLevel), Is.EqualTo((false, false)));
        Assert.That(Game.GameState, Is.EqualTo(GameStateID.InLevel), "the press that closed it is used up");
    }

    private static Popup Add(PopupType type)
    {
        var controller = (UIController)Popups;
        // The object starts inactive, so a popup seen active later was made so by the controller.
        var popup = new SceneObject(type.ToString(), controller.SceneObject) { Active = false }.Add<Popup>(popup => popup.Kind = type);
        controller.Adopt(popup);
        return popup;
    }

    private sealed class Popup : BasePopup
    {
        public PopupType Kind;

        public override PopupType Type => Kind;
    }
}
