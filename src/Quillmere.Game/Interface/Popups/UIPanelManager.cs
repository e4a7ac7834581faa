using Quillmere.Core;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>The panels under which a scene puts its interface.</summary>
public sealed class UIPanelManager : Singleton<UIPanelManager>
{
    public Panel? HUDPanel;

    /// <summary>Dialogs lie in it.</summary>
    public Panel? ModalPanel;

    public Panel? ObjectInfoBarPanel;
    public Panel? TomeTipPanel;
    public Panel? ShopPanel;
    public Panel? PremiumPanel;
}
