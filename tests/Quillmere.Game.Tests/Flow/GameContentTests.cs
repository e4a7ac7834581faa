using NUnit.Framework;
using Quillmere.Flow;

namespace Quillmere.Tests.Flow;

public class GameContentTests
{
    [Test]
    public void AllContentIsSound() => Assert.That(string.Join('\n', GameContent.Check(GameContent.Open()!)), Is.Empty);
}
