using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Economy;

/// <summary>Puts what has been bought into the camp.</summary>
public static class Delivery
{
    /// <summary>Near the middle of the screen; into a bubble where there is no room.</summary>
    public static DrawnObject? Drop(string kind)
    {
        var thing = Place(kind, allowLootOrb: true);
        if (thing is not null)
            FloatingText.CreateInfoText($"+{OfferTexts.NameOf(kind)}!", InfoTextColorID.Green, thing, TextAppearLocationID.Right);
        return thing;
    }

    public static DrawnObject? Place(string kind, bool allowLootOrb) => DrawnObject.CreateInFreeCell(
        kind, PrefabDB.GetPrefab(PrefabDB.kPrefabName_Particles_ShopBuyImpact), shakeCameraVerticalImpact: true, allowLootOrb,
        specifySearchCenter: true, GuiManager.GetScreenCenterInWorldSpace(), particleZPush: 0.5f);

    public static void LookAt(DrawnObject thing)
    {
        CameraManager.Instance?.SetFollowTarget(thing, useGlide: true);
        CameraManager.Instance?.SetCameraCenterOffset(0, 0, 0, 0);
    }
}
