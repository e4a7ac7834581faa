using NUnit.Framework;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Tests.Interface;

public class AttentionTests
{
    [Test]
    public void ATipAndADialogWaitForEachOther()
    {
        using var stage = new ScreenStage(Place.Camp);
        Game.TutorialOn = true;
        Tell();
        TomeTip.ShowGameTip(GameTipTypeID.Tip_LandFull);
        TomeTip.ShowGameTip(GameTipTypeID.Tip_LandFull);
        Assert.That(Seen(), Is.EqualTo((true, false)));

        stage.Tap("Dialogs/Okay");
        Tell();
        Assert.That(Seen(), Is.EqualTo((false, true)));

        while (Attention.IsOnTip)
            stage.Tap("Tip/Anywhere");
        Assert.That(Seen(), Is.EqualTo((true, false)));
        stage.Tap("Dialogs/Okay");
        Assert.That(Attention.IsTaken, Is.False, "The tip is told once.");

        void Tell() => stage.Open(ModalGeneric1ButtonDefinition.Presets.Simple1Button("News", "There is some."));

        (bool Dialog, bool Tip) Seen() => (stage.Shows("Dialogs/Okay"), Attention.IsOnTip);
    }

    [Test]
    public void EachVisitToTheCampHasOneSeller()
    {
        using var stage = new ScreenStage(Place.Camp);
        Assert.That((Attention.TryClaimForOffer("event"), Attention.TryClaimForOffer("server")), Is.EqualTo((true, false)));
        stage.Go(Place.Map);
        stage.Go(Place.Camp);
        Assert.That(Attention.TryClaimForOffer("server"));
    }
}
