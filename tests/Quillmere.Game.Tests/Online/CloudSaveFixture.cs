using System.Linq;
using NUnit.Framework;
using Quillmere.Economy;
using Quillmere.StandIns;

namespace Quillmere.Tests.Online;

/// <summary>A server that takes small packets, so that a save needs many, and on which Ada registers.</summary>
public abstract class CloudSaveFixture
{
    protected static int Gems => Currencies.Premium;

    protected OutsideWorld World { get; private set; } = null!;

    protected GameServer Server => World.Get<GameServer>();

    protected Account Ada => Server.AccountNamed("ada")!;

    protected string InTheCloud => string.Concat(Ada.CampPackets.Concat(Ada.GamePackets));

    [SetUp]
    public void Start() => World = new OutsideWorld(folder: null, new GameServer { PackSize = 700 }, new CrmServer());

    [TearDown]
    public void End() => World.Dispose();
}
