using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Interface;

// Where things fly that the player collects, and what is offered for them.
public sealed partial class InLevel_UIEventHandler
{
    public Component_CurrencyBar Bar_Coins = null!;
    public Component_CurrencyBar Bar_Stone = null!;
    public Component_CurrencyBar Bar_Premium = null!;
    public Component_CurrencyBar Bar_Energy = null!;

    // The bars with all that hangs on them.
    public SceneObject Obj_Bar_Coins = null!;
    public SceneObject Obj_Bar_Stone = null!;
    public SceneObject Obj_Bar_Premium = null!;
    public SceneObject Obj_ChalicesEnergy = null!;
    public SceneObject Obj_ChaliceIcon = null!;

    /// <summary>The button.</summary>
    public SceneObject? Egg_Bank;

    // Each says what a full store can be spent on.
    public Component_View_UITransition? Obj_EggButtonSpendBannerTransitioner;
    public Component_View_UITransition? Obj_BuildButtonSpendBannerTransitioner;

    /// <summary>Tells how white fog is opened.</summary>
    public Component_View_UITransition? CloudDungeon_LockInfoPanel_Transitioner;

    /// <summary>None for what has no bar.</summary>
    public SceneObject? GetIcon(CurrencyID currency) => (currency switch
    {
        CurrencyID.Emblems => Bar_Coins,
        CurrencyID.Stone => Bar_Stone,
        CurrencyID.Premium => Bar_Premium,
        CurrencyID.Energy => Bar_Energy,
        _ => null,
    })?.m_iconSprite.SceneObject;
}
