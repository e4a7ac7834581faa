/*
 * Checks GuiManager's conversions between interface, screen and world, its counting labels and its
 * error reports. The stage is set to 1280 by 720 pixels before each test, and AddCameras supplies
 * the interface root and a world camera, which the conversions need. With that view one world unit
 * is 40 pixels, the figure behind the expected numbers. Tests on labels and errors do without
 * cameras.
 */
using System.Drawing;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Tests.Interface;

public class GuiManagerTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new GameStage();
        _stage.Screen.Resize(1280, 720);
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void PlacesConvertBetweenInterfaceScreenAndWorld()
    {
        var root = AddCameras();
        // This is the upper left corner of the interface, where two units make a pixel: 1280 units
        // are 640 pixels or 16 world units, and 720 units are 9.
        var corner = new SceneObject("corner", root) { LocalPosition = new Vector3(-1280, 720, 0) };

        Assert.That(GuiManager.UIRoot, Is.SameAs(root));
        Assert.That(GuiManager.GetWorldPositionOfGUI(corner), Is.EqualTo(new Vector3(100 - 16, 50 + 9, 0)).Using<Vector3>(AreClose));
        Assert.That(GuiManager.GetScreenCenterInScreenSpace(), Is.EqualTo(new Vector3(640, 360, 0)));
        Assert.That(GuiManager.GetScreenCenterInWorldSpace(), Is.EqualTo(new Vector3(100, 50, 0)));
    }

    [Test]
    public void PartsOfTheScreenAreRectangles()
    {
        AddCameras();
        // The left edge is 0.1 * 1280 = 128 and the width should be 0.8 * 1280 = 1024, but the
        // float result falls just short and is cut to 1023.
        Assert.That(GuiManager.GetScreenSpaceRectByRatio(0.1f, 0.5f, 0.9f, 1), Is.EqualTo(new Rectangle(128, 360, 1023, 360)),
            "cut to whole pixels");
        Assert.That(GuiManager.GetWorldSpaceRectOfScreenByRatio(0, 0, 1, 1), Is.EqualTo(new RectangleF(84, 59, 32, -18)),
            "from the upper edge down");
        // The rectangle is centred: (1280 - 201) / 2 = 539.5 is cut to 539. The height exceeds the
        // screen, so the upper edge stops at 0 while the size stays as asked.
        Assert.That(GuiManager.GetScreenSpaceRectOfSize(201, 2000), Is.EqualTo(new Rectangle(539, 0, 201, 2000)));
    }

    [Test]
    public void ABackdropReachesBeyondItsPanel()
    {
        var panel = new SceneObject("panel", AddCameras()).Add<Panel>(p => p.Size = new Vector2(800, 600));
        var backdrop = new SceneObject("backdrop", panel.SceneObject).Add<ColourBox>();
        GuiManager.StretchBackdropSpriteAcrossScreen(backdrop, panel.SceneObject);
        Assert.That(backdrop.Size, Is.EqualTo(new Vector2(810, 610)));
    }

    [Test]
    public void WithoutAnInterfaceTheMissingRootIsReported()
    {
        Assert.That(GuiManager.UICamera, Is.Null);
        Assert.That(_stage.Errors, Is.EqualTo(new[] { "An instance of UIRoot is needed in the scene, but there is none." }));
    }

    /// <summary>
    /// A call moves the number by a 25th of the distance, in whole numbers: 1000 / 25 = 40, and 49
    /// / 25 = 1. With isQuickDown a falling number covers half the distance, so 1,000 becomes 500,
    /// while a rising one keeps to 40. A null means that nothing is left to do or the text cannot
    /// be read; the call then returns false and leaves the label alone.
    /// </summary>
    [TestCase("0", 1000, false, "40")]
    [TestCase("1,049", 1000, false, "1,048")]
    [TestCase("1,000", 0, false, "960")]
    [TestCase("1,000", 0, true, "500")]
    [TestCase("0", 1000, true, "40")]
    [TestCase("1000", 1000, true, null)]
    [TestCase("many", 1000, true, null)]
    [Expects("to an int: many")]
    public void ANumberRunsTowardsItsTarget(string shown, int target, bool isQuickDown, string? next)
    {
        // The language is static state and decides the digits and separators written to the label.
        LanguageSource.languageIndex = Language.English;
        var label = _stage.AddObject().Add<Label>(l => l.Text = shown);
        Assert.That(GuiManager.Instance.UpdateUINumberIncrementally(label, target, "Coins", isQuickDown), Is.EqualTo(next is not null));
        Assert.That(label.Text, Is.EqualTo(next ?? shown));
    }

    [Test]
    public void APersianNumberIsReadAndShownInItsDigits()
    {
        // The label reads 1,000, so one step towards 2000 adds 40 and gives 1,040 in the same
        // digits.
        var label = _stage.AddObject().Add<Label>(l => l.Text = "\u0661,\u0660\u0660\u0660");
        GuiManager.Instance.UpdateUINumberIncrementally(label, 2000, "Coins");
        Assert.That(label.Text, Is.EqualTo("\u0661,\u0660\u0664\u0660"));
    }

    [Test]
    public void OnlyErrorsWithAnExceptionReachTheLog()
    {
        GuiManager.ErrorMessage("a text");
        GuiManager.ErrorMessage(new InvalidOperationException("a reason"));
        Assert.That(_stage.Errors, Is.EqualTo(new[] { "InvalidOperationException: a reason" }));
        // Both messages are counted as reported, though the plain text does not appear among the
        // errors.
        Assert.That(_stage.Reported, Has.Count.EqualTo(2));
    }

    private static bool AreClose(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.001f;

    /// <summary>The interface, and a camera that shows 32 by 18 units of the world around (100, 50).</summary>
    private SceneObject AddCameras()
    {
        var world = _stage.AddObject("camera");
        world.Position = new Vector3(100, 50, 0);
        // Half of 9 makes 18 units in height, and the 16:9 screen turns that into 32 in width.
        world.Add<CameraView>(c => c.HalfHeight = 9);
        world.Add<CameraManager>();
        return _stage.AddObject("UI Root").Add<UiRoot>().SceneObject;
    }
}
