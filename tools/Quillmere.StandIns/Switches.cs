using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.StandIns;

/// <summary>Turns on what a server would have to turn on, as settings that an earlier run might have stored.</summary>
public sealed class Switches : StandIn
{
    protected internal override void Connect(Stage stage)
    {
        var store = new PlayerPrefsAdapter(onlyUseStrings: false, prefix: "");
        store.SetBool(EFConsts.AB_TEST_KEY__ALARM_BONUSES_ENABLED, true, flush: false);
        store.SetBool(EFConsts.AB_TEST_KEY__DRAGON_SLEEP_MANUAL_CONTROL_ENABLED, true, flush: false);
        store.SetBool(EFConsts.LOOT_BOX_INFO_ENABLED_FIELD, true, flush: false);
        var eggBank = new HWEggBankVariant { isEnabled = true, pricing = { isFlat = false, value = 2 } };
        store.SetString(EFConsts.AB_TEST_KEY__EGG_BANK, Json.Write(eggBank), flush: true);
        stage.Scenes.Arrived += ChooseSecondLayout;

        // Before the saves are read: for a player who has some, they have the last word.
        void ChooseSecondLayout(string left, string arrived)
        {
            if (Game.Instance is not { } game)
                return;

            game.player.isTarnwellEnabled = true;
            stage.Scenes.Arrived -= ChooseSecondLayout;
        }
    }
}
