/*
 * Tests the launch from Launch.Begin to a loaded game, with the progress bar, the title picture
 * and the popup for a launch that fails. Each test makes its own GameStage, begins the launch and
 * lets a chosen time pass: short runs look at the loading screen, longer ones at the result.
 * Failures are forced through the stage's clock or its content, and are then read from
 * stage.Errors and the popup.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Services;

namespace Quillmere.Tests.Flow;

public class StartTests
{
    [Test]
    public void TheGameLoadsFromNothingAndAgainOverWhatItHasLeft()
    {
        using var stage = new GameStage();
        // The second round follows Restart on the same stage, so it meets what the first one left
        // behind.
        for (var run = 1; run <= 2; run++)
        {
            Launch.Begin(stage, scene: null, language: null);
            stage.Run(seconds: 2);

            Assert.That(HWServices.isReady, $"run {run}: {HWServices.WhyNotReady}");
            Assert.That(Game.IsLoaded, $"run {run}");
            Assert.That(Game.InWorld, $"run {run}");
            Assert.That(stage.Errors, Is.Empty);
            stage.Restart();
        }
    }

    [Test]
    public void TheBarFollowsTheLoadSteps()
    {
        using var stage = new GameStage();
        Launch.Begin(stage, scene: null, language: "en");
        stage.Run(seconds: 0.1f);
        // Read a tenth of a second in, for comparison with the value 0.4 seconds later, which must
        // be higher but short of 1.
        var early = GameLoader.Instance!._loadProgressBar.Value;
        stage.Run(seconds: 0.4f);
        var screen = GameLoader.Instance!;

        Assert.That(early, Is.GreaterThan(0));
        Assert.That(screen._loadProgressBar.Value, Is.GreaterThan(early).And.LessThan(1));
        Assert.That(screen._loadProgressText.Text, Does.Match(@"^\d+ %$"));

        // 99.9 percent is cut to 99 and not rounded, so "100 %" appears only at 1. The slider's
        // handler goes inactive at the same moment.
        screen.SetLoadProgressTo(0.999f);
        Assert.That((screen._loadProgressText.Text, screen._sliderHandler.Active), Is.EqualTo(("99 %", true)));
        screen.SetLoadProgressTo(1);
        Assert.That((screen._loadProgressText.Text, screen._sliderHandler.Active), Is.EqualTo(("100 %", false)));
    }

    [Test]
    public void AfterThirtyEightStepsSomeOfTheBarIsLeftForTheEnd()
    {
        var log = new List<string>();
        var barAtTheEnd = 0f;
        using var stage = new GameStage();
        Reports.Written += Listen;
        Launch.Begin(stage, scene: null, language: null);
        stage.Run(seconds: 2);
        // Taken off again because the event is static and would go on calling this test's
        // listener.
        Reports.Written -= Listen;

        Assert.That((Game.IsLoaded, log.Distinct().Count(), log[^1]), Is.EqualTo((true, 38, "Init next script - 38")));
        // 43 / 47 is about 0.915, so after the last step some 8.5 percent of the bar is still to
        // come.
        Assert.That(barAtTheEnd, Is.EqualTo(43 / 47f).Within(0.001f));

        // Overwrites barAtTheEnd at each matching report, so the value from the last one remains.
        // Repeated texts are harmless, as the test counts distinct ones.
        void Listen(ReportLevel level, string text, Exception? exception)
        {
            if (!text.StartsWith("Init next script", StringComparison.Ordinal))
                return;

            log.Add(text);
            barAtTheEnd = LoadScript.GetTotalLoadProgress();
        }
    }

    [TestCase("fa", "logo-persian")]
    [TestCase("en", "logo")]
    public void TheTitleIsWrittenInTheLanguageOfTheGame(string language, string picture)
    {
        using var stage = new GameStage();
        Launch.Begin(stage, scene: null, language);
        // Short enough that the loading screen with its title still stands.
        stage.Run(seconds: 0.1f);
        Assert.That(stage.Find<LocalizeSprite>()!.sp!.Picture!.Name, Is.EqualTo(picture));
    }

    [Test]
    public void WithoutServicesThePlayerIsToldAfterTenSeconds()
    {
        using var stage = new GameStage();
        stage.Clock.Scale = 0; // the data-policy service reports after some game time, which now never passes
        Launch.Begin(stage, scene: null, language: null);

        // Run goes on counting although game time stands still. Nine seconds lie below the limit
        // of ten and twelve above it, so the popup must come in between.
        stage.Run(seconds: 9);
        Assert.That(stage.Find<FatalFailurePopup>(), Is.Null);
        stage.Run(seconds: 3);
        Assert.That(stage.Find<FatalFailurePopup>(), Is.Not.Null);
        Assert.That(stage.Errors.Single(), Does.Contain("data-policy service"));
    }

    [Test]
    public void AFailedLoadStepIsNamedAndThePlayerTold()
    {
        var content = GameContent.Prepare(new ContentFolder(ContentFolder.Locate()));
        // A sheet with a heading and no rows, so a value that Globals needs is missing and the
        // first load step fails.
        content.Add(ContentKind.Sheets, "_Data_Globals", "Variable,Value\n");
        using var stage = new GameStage(content: content);
        Launch.Begin(stage, scene: null, language: null);
        stage.Run(seconds: 1);

        // Single also demands that the failed step causes no second error.
        Assert.That(stage.Errors.Single(), Does.StartWith("Load step 1, \"Globals\", failed.").And.Contain("Base Coin Storage"));
        Assert.That(Game.IsLoaded, Is.False);

        stage.Tap(stage.Find<FatalFailurePopup>()!.SceneObject.Find("Leave")!);
        Assert.That(stage.WantsToEnd);
    }
}
