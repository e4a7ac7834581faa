/*
 * Checks the messages of HWExceptionHelper and the refusals of HWErrorRepository. The helper takes
 * either a Type, and then looks the text up by its code, or a text of the caller's; both ways put
 * the code in front in brackets.
 */
using NUnit.Framework;
using Quillmere.Services.Errors;

namespace Quillmere.Tests.Services;

public class ErrorTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// A code without a registered text, such as 7, drops its arguments and names no source.
    /// </summary>
    [TestCase(10001, new[] { "ads" }, "[10001] Context parameters are not configured properly for service \"ads\". [source:System.Uri]")]
    [TestCase(10006, null, "[10006] Cannot validate parameters passed. Details: {0} [source:System.Uri]",
        Description = "without arguments the placeholder stays")]
    [TestCase(7, new[] { "a" }, "[7] [message_not_defined]")]
    public void ARegisteredTextIsFilledAndNamesItsSource(int code, string[]? args, string message) =>
        Assert.That(HWExceptionHelper.CreateErrorMessage(code, typeof(Uri), args), Is.EqualTo(message));

    /// <summary>
    /// An empty text counts as undefined, and then the arguments are listed because there is no
    /// placeholder to fill.
    /// </summary>
    [TestCase("", new[] { "a", "b" }, "[7]  [message_not_defined] [args:a, b]")]
    [TestCase("lost {0}", null, "[7] lost {0}")]
    [TestCase("lost {0}", new[] { "x" }, "[7] lost x")]
    public void ATextOfTheCallersComesWithItsCode(string text, string[]? args, string message) =>
        Assert.That(HWExceptionHelper.CreateErrorMessage(7, text, args), Is.EqualTo(message));

    /// <summary>
    /// 10000 and 99999 are already taken after Start. 0 is refused in spite of its text, and 5
    /// comes with an empty one.
    /// </summary>
    [TestCase(10000, "again", "Error code already registered...")]
    [TestCase(99999, "own", "Error code already registered...")]
    [TestCase(0, "low", "Invalid parameters...")]
    [TestCase(5, "", "Invalid parameters...")]
    public void ARefusedRegistrationSaysWhy(int code, string text, string reason)
    {
        HWErrorRepository.Start();
        var refusal = Assert.Throws<HWException>(() => HWErrorRepository.RegisterError(code, text))!;

        // The refusal is itself a registered error, under the same 99999 that the second case
        // tries to take.
        Assert.That(refusal.ErrorCode, Is.EqualTo(99999));
        Assert.That(refusal.Message, Is.EqualTo($"[99999] Cannot register error to repository. Reason: {reason}"));
    }
}
