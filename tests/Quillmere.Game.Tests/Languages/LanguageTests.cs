/*
 * Checks how the language is chosen and kept, and how texts follow it. Begin gives each test a
 * stage with a table of three terms in English and Persian, and the stage starts in Persian
 * because no choice is saved. A test changes language in one of two ways:
 * PlayerSelectedNewLanguage saves the choice and tells the live texts, while setting
 * LanguageSource.languageIndex does neither. Expected Persian strings are written in the order in
 * which they are seen, with the letters already shaped.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Devices;
using Quillmere.Engine.Content;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Texts;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Market;

namespace Quillmere.Tests.Languages;

public class LanguageTests
{
    /// <summary>
    /// The name is passed in the way the language itself writes it. The text table has no column
    /// for it, which the text holder test relies on.
    /// </summary>
    private const string Chinese = "中文";

    private GameStage _stage = null!;

    [SetUp]
    public void Begin()
    {
        // Shaping is hooked into the content folder, so Persian texts from the table arrive shaped
        // and turned round; without it the expected strings would not match.
        var content = new ContentFolder { ShapeText = LanguageSource.Shape };
        content.Add(ContentKind.Texts, "texts",
            "Term,English,Persian\nHello,Hello,با\nCount,{#} left 2,{#} با 2\nRed,[FF0010]5[-],[FF0010]5[-]\n");
        _stage = new GameStage(content: content);
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void TheFirstStartIsPersianAndLaterOnesKeepThePlayersChoice()
    {
        Assert.That(LanguageManager.CurrentLangaugeCode, Is.EqualTo("frs"));
        Assert.That(_stage.Widgets.IsRightToLeft && LocalizeDetect.IsRight2Left, Is.True);

        // The carriage return at the end of the name does not keep it from being recognised.
        LanguageManager.PlayerSelectedNewLanguage("Français\r");
        Assert.That(Preferences.Current.GetText("CurrentLangaugeCode"), Is.EqualTo("fr"));
        Assert.That(Preferences.Current.GetInt("IndexLanguageCurrent"), Is.EqualTo(4));

        // Puts the running language back to Persian, so that the French found after Initialize can
        // only come from the saved preferences.
        LanguageSource.languageIndex = Language.Persian;
        LanguageManager.Initialize();
        Assert.That(LanguageManager.GetCurrentLanguageName(), Is.EqualTo("Français"));
        // The same language goes by two codes: fr in the preferences and frc here.
        Assert.That(LocalizeDetect.Language, Is.EqualTo("frc"));
        Assert.That(_stage.Widgets.IsRightToLeft || LocalizeDetect.IsRight2Left, Is.False);
    }

    [Test]
    public void ALanguageForThisRunOnlyStaysAndLastsOnceThePlayerChoosesIt()
    {
        LanguageSource.languageIndex = Language.English;
        Assert.That(LocalizeDetect.Instance.LanguageId, Is.EqualTo("English"));

        // English is already the running language but has not been saved. Choosing it must still
        // save it, or Initialize would fall back to Persian as on a first start.
        LanguageManager.PlayerSelectedNewLanguage("English");
        LanguageManager.Initialize();
        Assert.That(LanguageManager.CurrentLanguageIsEnglish);
    }

    /// <summary>
    /// None of the three names changes the language or tells the listeners, but only Elvish is
    /// reported as an error; the other two are passed over in silence.
    /// </summary>
    [TestCase("...")]
    [TestCase("\uFBFD\uFEB3\uFEAD\uFE8E\uFED3")]
    [TestCase("Elvish")]
    public void OtherChoicesChangeNothing(string name)
    {
        var told = _stage.AddObject().Add<Listener>();
        LanguageManager.PlayerSelectedNewLanguage(name);
        Assert.That(told.Times, Is.Zero);
        Assert.That(LanguageManager.CurrentLangaugeCode, Is.EqualTo("frs"));
        Assert.That(_stage.Reported, Has.Count.EqualTo(name == "Elvish" ? 1 : 0));
    }

    [Test]
    public void EveryLiveTextChangesWithTheLanguage()
    {
        var label = _stage.AddObject().Add<Label>();
        label.SceneObject.Add<Localize>(l => l.Term = "Hello");
        var number = _stage.AddObject().Add<Label>(l => l.Text = "12");
        number.SceneObject.Add<LocalizeNumeric>();
        var (persian, english) = (_stage.AddObject(), _stage.AddObject());
        // One list of objects is for Persian and the other for English; the component turns them
        // on and off with the language.
        _stage.AddObject().Add<LocalizeActiveObject>(l => (l._gameObjectFR, l._gameObjectEnglish) = ([persian], [english]));
        var told = _stage.AddObject().Add<Listener>();
        Assert.That((label.Text, number.Text, persian.Active, english.Active), Is.EqualTo(("\uFE8E\uFE91", "\u0661\u0662", true, false)));

        LanguageManager.PlayerSelectedNewLanguage("English");
        Assert.That((label.Text, number.Text, persian.Active, english.Active), Is.EqualTo(("Hello", "12", false, true)));
        // One change must tell a listener once, not once for each text or setting that it touches.
        Assert.That(told.Times, Is.EqualTo(1));
    }

    /// <summary>
    /// The label is just wide enough for "aaaa", so "aaaa bb" breaks in two. Shaped Persian is
    /// stored as seen, with its beginning at the right end, so for frs the top line must be "bb".
    /// </summary>
    [TestCase("frs", "bb", "aaaa", Description = "shaped Persian begins at the end of its text")]
    [TestCase("en", "aaaa", "bb")]
    public void TheFirstLineShowsWhereTheLanguageBegins(string language, string first, string second)
    {
        LanguageManager.CurrentLangaugeCode = language;
        var label = _stage.AddObject().Add<Label>(l => (l.Text, l.Align, l.ShrinksToFit) = ("aaaa bb", Align.Start, false));
        label.Width = label.Measure("aaaa") + 1;
        // Start and End are offsets into the label's text; the blank at the break is trimmed
        // because which line holds it does not matter here.
        Assert.That(label.Lines.ToArray().Select(line => label.Text[line.Start..line.End].Trim()), Is.EqualTo(new[] { first, second }));

        // With this switched off the lines run from the start of the string in both languages.
        label.IsSpliteEnter = false;
        Assert.That(label.Text[label.Lines[0].Start..label.Lines[0].End].Trim(), Is.EqualTo("aaaa"));
    }

    [Test]
    [Expects("KEY NOT FOUND")]
    public void ATermThatIsMissingLeavesAnEmptyText()
    {
        // The two ways of asking differ for a missing term: Get returns an empty text and records
        // an error, whereas GetEnglish returns a marker. An empty term is not treated as missing.
        Assert.That(ScriptLocalization.Get("Nothing"), Is.Empty);
        Assert.That(_stage.Errors, Is.EqualTo(new[] { "There is no text \"Nothing\"." }));
        Assert.That(LanguageManager.GetEnglish("Hello"), Is.EqualTo("Hello"));
        Assert.That(LanguageManager.GetEnglish("Nothing"), Is.EqualTo("KEY NOT FOUND"));
        Assert.That(LanguageManager.GetEnglish(""), Is.Empty);
    }

    [TestCase("DEVELOPMENT", true)]
    [TestCase("RELEASE", false)]
    public void OnlyADeveloperCanSeeTermsInPlaceOfTexts(string build, bool seesTerm)
    {
        // With two dollar signs only doubled braces insert a value, so the single ones remain
        // JSON. The wish to see terms is on in both cases, which leaves the build type to decide.
        _stage.Content.Add(ContentKind.Settings, nameof(CVLBuildManager), $$"""{"buildType":"{{build}}","_showLocalizeName":true}""");

        // The stage is in Persian, where the text of this term is not "Hello", so getting "Hello"
        // back means that the term itself was shown.
        Assert.That(ScriptLocalization.Get("Hello") == "Hello", Is.EqualTo(seesTerm));
    }

    [Test]
    public void ATextHolderShowsItsTermOnTheRendererOfTheLanguage()
    {
        var holder = AddHolder();
        // The arguments are term, prefix, suffix and the number for {#}. The Persian entry is seen
        // from the right, so the 7 ends up at the right and the fixed 2 at the left, while prefix
        // and suffix keep their sides.
        holder.SetText_ByLocKey("Count", "< ", " >", "7");
        Assert.That(holder.m_richLabel!.Text, Is.EqualTo("< \u0662 \uFE8E\uFE91 \u0667 >"));
        Assert.That(holder.IsRichLabelActive && !holder.IsEngineTextActive, Is.True);

        // Chinese uses the engine text instead of the rich label. With no Chinese column in the
        // table, the English text appears.
        LanguageManager.PlayerSelectedNewLanguage(Chinese);
        Assert.That(holder.m_engineTextObjs[0].Text, Is.EqualTo("< 7 left 2 >"));
        Assert.That(holder.GetActiveTextGameObject(), Is.SameAs(holder.m_engineTextObjs[0].SceneObject));

        // An empty term leaves the old text standing instead of clearing it.
        holder.SetText_ByLocKey("");
        Assert.That(holder.m_engineTextObjs[0].Text, Is.EqualTo("< 7 left 2 >"));
        // The second argument goes in front of the first.
        holder.SetText("3", "x");
        Assert.That(holder.GetText(), Is.EqualTo("x3"));
    }

    [Test]
    public void ATextHolderFollowsTheLanguageWithANumberAndWhileItIsHidden()
    {
        var (number, hidden) = (AddHolder(), AddHolder());
        number.SetText("x12");
        hidden.SetText_ByLocKey("Hello");
        // While it is inactive the holder misses the change of language, so it has to catch up
        // when it is switched on again.
        hidden.SceneObject.Active = false;

        LanguageManager.PlayerSelectedNewLanguage("English");
        Assert.That(number.GetText(), Is.EqualTo("x12"));
        hidden.SceneObject.Active = true;
        Assert.That(hidden.GetText(), Is.EqualTo("Hello"));
    }

    [Test]
    public void AColourKeepsItsDigitsInATextHolder()
    {
        var holder = AddHolder();
        holder.SetText_ByLocKey("Red");
        Assert.That(holder.GetText(), Is.EqualTo("[FF0010]\u0665[-]"));
    }

    [Test]
    public void ATextHolderWithoutRenderersIsReportedAndHidden()
    {
        // No callback fills in the renderers here, and the object has a name so that the report
        // can point to it.
        var holder = _stage.AddObject("sign").Add<Localization_TextObjectToggler>();
        Assert.That(holder.SceneObject.Active, Is.False);
        Assert.That(_stage.Reported, Is.EqualTo(new[] { "The text holder on \"sign\" has no m_engineTextObjs." }));
    }

    [Test]
    public void APollingObjectLooksAtTheLanguageEvery21stFrame()
    {
        var hider = _stage.AddObject().Add<Localization_ObjectHiderShower>(h => h.m_pollForLanguageUpdate = true);
        Assert.That(hider.SceneObject.Active, Is.True);
        // Set directly, so no listener is told and only polling can notice the change.
        LanguageSource.languageIndex = Language.English;

        // Twenty frames at 60 a second pass without a look; the single step after them is the
        // 21st.
        _stage.Run(20f / 60);
        Assert.That(hider.SceneObject.Active, Is.True);
        _stage.Step();
        Assert.That(hider.SceneObject.Active, Is.False);
    }

    [TestCase("Iran Standard Time", true)]
    [TestCase("Asia/Tehran", false)]
    public void TheTimeZoneIsKnownByItsStandardName(string zone, bool isOurs)
    {
        Device.Current = new TestDevice(zone);
        Assert.That(LocalizeDetect.IsMyTimeZone, Is.EqualTo(isOurs));
    }

    /// <summary>
    /// The renderers are set in the callback and not after Add, because a holder that is added
    /// without them is at once reported and hidden.
    /// </summary>
    private Localization_TextObjectToggler AddHolder() => _stage.AddObject().Add<Localization_TextObjectToggler>(h =>
    {
        h.m_richLabel = _stage.AddObject().Add<TextRenderer>();
        h.m_engineTextObjs = [_stage.AddObject().Add<TextRenderer>()];
    });

    /// <summary>
    /// Counts how often a change of language reaches a live object.
    /// </summary>
    private sealed class Listener : Localized
    {
        public int Times { get; private set; }

        public override void OnLocalize(bool Force) => Times++;
    }

    private sealed class TestDevice(string zone) : Device
    {
        public override string TimeZoneName => zone;
    }
}
