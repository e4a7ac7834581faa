using System.Numerics;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Economy;

/// <summary>Puts on the board what has been bought, in a shop or by an offer.</summary>
public static class Delivery
{
    /// <summary>With a word to the player; into a bubble where there is no room.</summary>
    public static DrawnObject? Drop(string kind, Vector3? near = null)
    {
        var thing = Place(kind, allowLootOrb: true, near);
        if (thing is not null)
            FloatingText.CreateInfoText($"+{OfferTexts.NameOf(kind)}!", InfoTextColorID.Green, thing, TextAppearLocationID.Right);
        return thing;
    }

    /// <param name="kind">What.</param>
    /// <param name="allowLootOrb">Comes in a bubble where there is no room.</param>
    /// <param name="near">Else near the middle of the screen.</param>
    public static DrawnObject? Place(string kind, bool allowLootOrb, Vector3? near = null) => DrawnObject.CreateInFreeCell(
        kind, PrefabDB.GetPrefab(PrefabDB.kPrefabName_Particles_ShopBuyImpact), shakeCameraVerticalImpact: true, allowLootOrb,
        specifySearchCenter: true, near ?? GuiManager.GetScreenCenterInWorldSpace(), particleZPush: 0.5f);

    public static void LookAt(DrawnObject thing)
    {
        CameraManager.Instance?.SetFollowTarget(thing, useGlide: true);
        CameraManager.Instance?.SetCameraCenterOffset(0, 0, 0, 0);
    }
}
