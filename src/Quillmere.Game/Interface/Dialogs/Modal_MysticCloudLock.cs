/*
 * Shows two explanatory icons, which are made from prefabs in OnStart and then stay with the
 * dialog; Show itself only fades it in.
 */
using Quillmere.Boards;

namespace Quillmere.Interface;

/// <summary>Shows in two pictures how white fog is opened.</summary>
public sealed class Modal_MysticCloudLock : ClosingDialog
{
    public Component_View_DrawnObjectIcon m_drawnIcon_lock = null!;
    public Component_View_DrawnObjectIcon m_drawnIcon_howTo = null!;

    public void Show() => FadeIn();

    protected override void OnStart()
    {
        // Skips an icon that is already filled, so none is drawn twice.
        if (!m_drawnIcon_lock.HasDrawnObject)
            DrawnObject.CreateIcon_ForView(
                PrefabDB.kPrefabName_CloudDungeon_LockAndClouds, m_drawnIcon_lock, anchorToBottomOfBounds: false);
        if (!m_drawnIcon_howTo.HasDrawnObject)
            DrawnObject.CreateIcon_ForView(PrefabDB.kPrefabName_CloudDungeon_HowToUnlock, m_drawnIcon_howTo, anchorToBottomOfBounds: false);
    }
}
