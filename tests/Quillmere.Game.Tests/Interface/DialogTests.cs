/*
 * Drives modal dialogs through PopupManager on a small board stage, and checks the order they
 * appear in, what closes them and which callbacks run. Each test gets its own stage with a fresh
 * interface root and the "Dialogs" template under it. Requests go in through PopupManager.Show or
 * Ask, and the stage has to be run afterwards before the result is read. Dialog finds the
 * one-button view that is up, and Shown reduces it to its header text, or to null when nothing
 * readable is there.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Interface;

public class DialogTests
{
    private const string A = "A";
    private const string B = "B";
    private const string C = "C";

    private BoardStage _stage = null!;

    [SetUp]
    public void SetUp()
    {
        _stage = new BoardStage("s . .");
        var root = new SceneObject("Screen").Add<UiRoot>();
        _stage.Templates.Create("Dialogs", root.SceneObject);
        _stage.Run(seconds: 0.2f);
    }

    [TearDown]
    public void TearDown() => _stage.Dispose();

    [TestCase(PopupAdditionMode.ENQUEUE, "A B C")]
    [TestCase(PopupAdditionMode.STACK, "A C B",
        TestName = "Of two dialogs stacked at once the last comes first, and the one that was closing does not return")]
    [TestCase(PopupAdditionMode.REPLACE, "A C B")]
    public void TheQueueShowsOneDialogAfterTheOther(PopupAdditionMode mode, string order)
    {
        // A is given time to appear before B and C are asked for within one frame. That is what
        // tells the modes apart: with ENQUEUE B keeps its turn before C, with STACK and REPLACE
        // the later C overtakes B.
        Ask(A, mode);
        _stage.Run(seconds: 0.2f);
        Ask(B, mode);
        Ask(C, mode);

        var shown = new List<string> { Shown! };
        // A pass that meets a new header only records it, and the next pass, meeting the same
        // header, closes it. With STACK the first pass records C over A, the second closes C, the
        // third records B, and so on until the list is empty.
        while (PopupManager.ModalDialogs.Count > 0)
        {
            _stage.Run(seconds: 0.2f);
            if (Shown is not { } header)
                break;

            // Only the last entry is compared, so a dialog that came back after another would be
            // added a second time, and "A C B A" would fail the check.
            if (shown[^1] != header)
                shown.Add(header);
            else
                Dialog!.Event_CloseBoxPressed();
        }

        Assert.That(string.Join(' ', shown), Is.EqualTo(order));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void ADialogComesBackWhenTheOneOverItIsClosed(bool persists)
    {
        // A must be fully up before B covers it; both kinds of record are tried because a
        // persisting view is kept after closing while the other is not.
        PopupManager.Show(ModalGeneric1ButtonDefinition.Presets.Simple1Button(A, "").SetPersist(persists), PopupAdditionMode.STACK);
        _stage.Run(seconds: 0.2f);
        Ask(B, PopupAdditionMode.STACK);
        _stage.Run(seconds: 0.2f);
        Assert.That(Shown, Is.EqualTo(B));

        Dialog!.Event_CloseBoxPressed();
        _stage.Run(seconds: 0.2f);
        Assert.That(Shown, Is.EqualTo(A));
    }

    [Test]
    public void NoPictureShowsADialogOverTheNextOne()
    {
        Ask(A, PopupAdditionMode.ENQUEUE);
        Ask(B, PopupAdditionMode.ENQUEUE);
        _stage.Run(seconds: 0.2f);
        // The highest number of live headers seen at the end of any frame. The check wants exactly
        // 1: a 2 would mean that A and B shared a picture, a 0 that the watcher never saw a
        // dialog.
        var most = 0;
        // The watcher starts before the close button is pressed, so the frames in which A gives
        // way to B are counted too.
        _stage.Find<PopupManager>()!.StartRoutine(Watch());
        Dialog!.Event_CloseBoxPressed();
        _stage.Run(seconds: 0.2f);
        Assert.That((Shown, most), Is.EqualTo((B, 1)));

        IEnumerator<Wait> Watch()
        {
            while (true)
            {
                yield return Wait.EndOfFrame; // what is destroyed in a frame is still in its picture
                var dialogs = new List<Component_View_ModalDialog1ButtonPlain>();
                _stage.FindAll(dialogs);
                most = Math.Max(most, dialogs.Count(static dialog => dialog.Header.IsLive));
            }
        }
    }

    [Test]
    public void TheSameDialogObjectIsKeptForOneThatPersists()
    {
        var record = ModalGeneric1ButtonDefinition.Presets.Simple1Button(A, "");
        record.SetPersist(true);
        PopupManager.Show(record, PopupAdditionMode.ENQUEUE);
        _stage.Run(seconds: 0.2f);
        var first = Dialog;
        first!.Event_CloseBoxPressed();
        _stage.Run(seconds: 0.2f);
        // The persisting view may still exist here, but its header is no longer live, which Shown
        // reports as null.
        Assert.That(Shown, Is.Null);

        // The same record is shown again, and the view found must be the very object that was
        // closed before, not an equal new one.
        PopupManager.Show(record, PopupAdditionMode.ENQUEUE);
        _stage.Run(seconds: 0.2f);
        Assert.That(Dialog, Is.SameAs(first));
    }

    [Test]
    public void TheBoardWaitsForADialogAndATapBesideItClosesIt()
    {
        var closed = 0;
        PopupManager.Show(ModalGeneric1ButtonDefinition.Presets.Simple1Button(A, "", "Okay", obscureScreen: true, () => closed++,
            confirmCallback: null), PopupAdditionMode.STACK);
        _stage.Run(seconds: 0.5f);
        Assert.That(_stage.Level.ShouldSimulateLevel(), Is.False);

        // The body is tapped first, to show that only a tap beside the dialog counts as closing
        // it.
        _stage.Tap(_stage.Find<Component_View_ModalDialog1ButtonPlain>()!.Body);
        _stage.Run(seconds: 0.2f);
        Assert.That(Shown, Is.EqualTo(A), "a tap on the dialog itself");

        _stage.Tap(new Vector2(5, 5));
        _stage.Run(seconds: 0.2f);
        // The close callback ran once, the level may simulate again, and the dialog has given back
        // its claim on the back button.
        Assert.That((Shown, closed, _stage.Level.ShouldSimulateLevel(), Game.NumAndroidBackButtonHandlersShowing),
            Is.EqualTo(((string?)null, 1, true, 0)));
    }

    [Test]
    public void ASecondTapNeitherAnswersNorClosesTheDialogThatTheFirstOneOpened()
    {
        Ask(A, PopupAdditionMode.STACK);
        _stage.Run(seconds: 0.6f);
        // The place is kept in pixels, because the dialog's button is gone after the first tap and
        // the later taps must land on the same spot, where B's button will be.
        var place = _stage.PixelOf(Dialog!.Button.SceneObject);
        _stage.Tap(place);
        _stage.Run(seconds: 0.6f);

        _stage.Tap(place);
        Ask(B, PopupAdditionMode.STACK);
        _stage.Run(seconds: 0.4f);
        // This tap comes 0.4 seconds after B was asked for and must not answer it. The same tap a
        // further 0.6 seconds later does, so a new dialog ignores taps for a while.
        _stage.Tap(place);
        _stage.Run(seconds: 0.6f);
        Assert.That(Shown, Is.EqualTo(B));
        _stage.Tap(place);
        _stage.Run(seconds: 0.6f);
        Assert.That(Shown, Is.Null);
    }

    [Test]
    public void OnlyADialogThatAllowsItIsClosedWithTheBackKey()
    {
        var record = ModalGeneric1ButtonDefinition.Presets.Simple1Button(A, "");
        // The setting that forbids closing by a tap outside also makes the back key leave the
        // dialog alone.
        record.SetExternalTapClose(false);
        PopupManager.Show(record, PopupAdditionMode.STACK);
        PressBack();
        Assert.That(Shown, Is.EqualTo(A));

        // REPLACE takes A away for good. With STACK, A would return once B was closed, and the
        // last check would not find null.
        Ask(B, PopupAdditionMode.REPLACE);
        PressBack();
        Assert.That(Shown, Is.Null);
    }

    [Test]
    public void AQuestionRunsWhatThePlayerChoseAndThenTellsThatItIsOver()
    {
        var heard = new List<string>();
        // The first round confirms and the second declines. Each must report the choice before
        // "over", and "over" exactly once.
        for (var i = 0; i < 2; i++)
        {
            PopupManager.Show(
                ModalGeneric2ButtonDefinition.Presets.Simple2Button(
                    A, "", "Yes", "No", () => heard.Add("yes"), () => heard.Add("no"), () => heard.Add("over"), closeWithExternalTap: true,
                    obscureScreen: true, MatchObjectDefinition.Definitions["Dreamflower_1"], showSpinningRaysForFocalObject: true),
                PopupAdditionMode.STACK);
            _stage.Run(seconds: 0.6f);
            _stage.Tap(_stage.FindObject(i == 0 ? "Confirm" : "Decline")!);
            _stage.Run(seconds: 0.2f);
        }

        Assert.That(heard, Is.EqualTo(new[] { "yes", "over", "no", "over" }));
        Assert.That(_stage.Errors, Is.Empty);
    }

    [Test]
    public void ATextInThreePartsHasAPlaceForEach()
    {
        PopupManager.Show(
            ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                A, "One", "Two", "Three", "Okay", obscureScreen: true, MatchObjectDefinition.Definitions["Dreamflower_1"],
                showSpinningRaysForFocalObject: false, null, null),
            PopupAdditionMode.ENQUEUE);
        _stage.Run(seconds: 0.2f);
        // The overload with three texts fills Body2 to Body4 and leaves the single Body without
        // any printed width.
        Assert.That((Dialog!.Body2!.Text, Dialog.Body3!.Text, Dialog.Body4!.Text), Is.EqualTo(("One", "Two", "Three")));
        Assert.That(Dialog.Body.PrintedWidth, Is.Zero);
    }

    [TestCase(CurrencyID.Premium, false)]
    [TestCase(CurrencyID.Emblems, true)]
    public void WithoutPurchasesOnlyGemsAreNotAskedFor(CurrencyID currency, bool asks)
    {
        // In this mode the preset gives no purchase confirmation for the premium currency, while a
        // price in emblems is still asked about.
        Game.NoPurchaseModeOn = true;
        var record = ModalDialogDefinition.Presets.PurchaseConfirmation("", "", currency, 5, obscureScreen: true, null,
            showSpinningRaysForFocalObject: false, null, null);
        Assert.That(record is ModalConfirmPurchaseDefinition, Is.EqualTo(asks));
    }

    private Component_View_ModalDialog1ButtonPlain? Dialog => _stage.Find<Component_View_ModalDialog1ButtonPlain>();

    /// <summary>
    /// Null stands both for no dialog at all and for one whose header is not live, such as a
    /// persisting view that has been closed.
    /// </summary>
    private string? Shown => Dialog is { Header: { IsLive: true } header } ? header.Text : null;

    private static void Ask(string header, PopupAdditionMode mode) =>
        PopupManager.Show(ModalGeneric1ButtonDefinition.Presets.Simple1Button(header, ""), mode);

    /// <summary>
    /// The first run lets a dialog that was only just requested come up. The step between down and
    /// up gives the game a frame in which the key is held, and the last run lets the dialog close.
    /// </summary>
    private void PressBack()
    {
        _stage.Run(seconds: 0.2f);
        _stage.Input.FeedKey(Key.Back, down: true);
        _stage.Step();
        _stage.Input.FeedKey(Key.Back, down: false);
        _stage.Run(seconds: 0.2f);
    }
}
