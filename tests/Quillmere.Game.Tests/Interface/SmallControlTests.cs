/*
 * Tries small controls one at a time: toasts, purchase dialogs, switches, lists, dragging, bars
 * and the movements of a figure. Toasts and purchases need the running game and so use a screen
 * stage on the map, while the others build their objects on a bare stage. Nothing is shared
 * between tests; each one sets its control up, lets frames pass where time matters, and reads the
 * result from the objects.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Tests.Interface;

public class SmallControlTests
{
    [Test]
    public void ToastsStandForASecondAndAreUsedAgain()
    {
        using var stage = new ScreenStage(Place.Map);
        var toasts = MessageTavin.instance!;
        toasts.Show(MessageTavin.Plain, "one");
        toasts.Show(MessageTavin.Plain, "two");
        stage.Run(seconds: 1.1f);
        // Both earlier toasts have had their second and are free again, so this one takes the
        // first entry and the pool stays at two. Its code is not Plain, so the text is written
        // with code and message.
        toasts.Show(7, "x");
        Assert.That(toasts.ListPool.Select(static toast => toast.Active), Is.EqualTo(new[] { true, false }));
        Assert.That(toasts.ListPool[0].Get<Label>()!.Text, Is.EqualTo("code= 7   message :x"));
    }

    /// <summary>
    /// The player can pay 10 emblems but not 5000. With too few premium coins the button stays
    /// usable, yet pressing it buys nothing.
    /// </summary>
    [TestCase(CurrencyID.Emblems, 10, 1)]
    [TestCase(CurrencyID.Emblems, 5000, 0)]
    [TestCase(CurrencyID.Premium, 5000, 0)]
    public void APurchaseIsConfirmedOnceAndOnlyWithTheMoney(CurrencyID currency, int cost, int purchases)
    {
        using var stage = new ScreenStage(Place.Map);
        var (bought, cancelled) = (0, 0);
        stage.Open(ModalDialogDefinition.Presets.PurchaseConfirmation(
            "Buy", "it", currency, cost, true, null, false, () => bought++, () => cancelled++));
        var dialog = stage.Find<Component_View_ModalConfirmPurchase>()!;
        Assert.That(dialog.ConfirmButton.IsUsable, Is.EqualTo(purchases > 0 || currency == CurrencyID.Premium));
        // The handler is called directly, past the button, so it must check the money itself. The
        // second press must not buy again.
        dialog.ConfirmButtonPressed();
        dialog.ConfirmButtonPressed();
        Assert.That((bought, cancelled), Is.EqualTo((purchases, 0)));
    }

    [Test]
    public void ASwitchTellsOnlyOfChanges()
    {
        using var stage = new GameStage();
        var (on, off, handle, told) = (stage.AddObject(), stage.AddObject(), stage.AddObject(), new List<bool>());
        var lever = stage.AddObject().Add<SwitchButton>(lever =>
            (lever.backgroundOn, lever.backgroundOff, lever.handle, lever.InitiallyChecked) = (on, off, handle, true));
        lever.onToggle += told.Add;
        // The handle stands at 46 when on and at -2 when off, and the initial state is applied
        // without a click.
        Assert.That((on.Active, off.Active, handle.LocalPosition.X), Is.EqualTo((true, false, 46f)));

        // Setting the value it already has tells nobody; the click then turns it off, and that
        // single false is all that the listener hears.
        lever.IsChecked = true;
        lever.OnClick();

        Assert.That((on.Active, off.Active, handle.LocalPosition.X), Is.EqualTo((false, true, -2f)));
        Assert.That(told, Is.EqualTo(new[] { false }));
    }

    [Test]
    public void AListHasOneEntryForEachValue()
    {
        using var stage = new GameStage();
        var list = stage.AddObject().Add<UI_HorisontalList>(list => list.Prefab = stage.Templates.Find("Badge")!);
        list.SetData([1, 2, 3]);
        // The second call replaces the three entries by two, and the old ones must be gone after
        // the next frame. Entries stand 10 units apart, beginning at 10.
        list.SetData([4, 5]);
        stage.Step();
        Assert.That(list.SceneObject.Children.Select(static entry => entry.LocalPosition.X), Is.EqualTo(new[] { 10, 20 }));
    }

    [TestCase(0.5f, 0)]
    [TestCase(1.2f, 40)]
    public void AWidgetFollowsTheFingerOnlyAfterASecond(float held, float x)
    {
        using var stage = new GameStage();
        var root = stage.AddObject().Add<UiRoot>().SceneObject;
        var widget = stage.AddObject("Held", root).Add<Widget>().SceneObject.Add<UIElementDragger>().SceneObject;
        stage.Step();
        // The press lands 20 pixels right of the middle, and the widget is expected at 40, so one
        // pixel makes two units of the root here. After half a second it has not moved yet.
        stage.Press(stage.Screen.Size / 2 + new Vector2(20, 0));
        stage.Run(held);
        Assert.That(widget.LocalPosition.X, Is.EqualTo(x).Within(0.5));
    }

    [Test]
    public void ABarGlidesAndWritesWholePercents()
    {
        using var stage = new GameStage();
        var bar = stage.AddObject().Add<Slider>(static bar => bar.Value = 0.2f);
        var label = stage.AddObject().Add<Label>();
        TweenValueProggresbar.Begin(bar.SceneObject, 0.2f, 0.999f, label);
        stage.Run(seconds: 0.1f);
        // A third of the way in time the range is kept wide, so the test does not fix the curve of
        // the glide.
        Assert.That(bar.Value, Is.InRange(0.4f, 0.8f));
        stage.Run(seconds: 0.2f);
        // 99.9 percent is written as 99: the label rounds down, so 100 appears only when the bar
        // is full.
        Assert.That(label.Text, Is.EqualTo(Digits.Of(99) + " %"));
    }

    [Test]
    public void AVisitedFigureBobsBlinksAndLooksWhereItGoes()
    {
        using var stage = new GameStage();
        var figure = stage.AddObject();
        var lids = figure.Add<SpriteRenderer>();
        figure.Add<Component_Blinker>();
        var facing = figure.Add<HWRotator>();
        figure.Add<HWFlying>(static flying => flying.Init(0.22f, 2, new RangeF(0, 1))).StartFlying();
        figure.Add<Component_AutoKillTimer>().Init(61);
        // The lids are drawn while the eyes are shut, so shut counts the frames of closed eyes.
        var (highest, shut) = (0f, 0);
        for (var frame = 0; frame < 3600; frame++)
        {
            // Only X is pushed here; the height is left to the flight, and the steady way to the
            // right is what the rotator has to turn the figure by.
            figure.LocalPosition += new Vector3(0.01f, 0, 0);
            stage.Step();
            (highest, shut) = (Math.Max(highest, figure.LocalPosition.Y), shut + (lids.Enabled ? 1 : 0));
        }

        Assert.That(highest, Is.EqualTo(0.22f).Within(0.001));
        Assert.That(shut, Is.InRange(50, 400));
        Assert.That((facing.m_facing, figure.LocalAngles.Y), Is.EqualTo((FacingDirectionID.Right, 180f)));
        // At 60 frames a second the loop took 60 seconds, so the timer of 61 has not run out
        // before and must do so within this last stretch.
        stage.Run(seconds: 1.1f);
        Assert.That(figure.IsDestroyed);
    }
}
