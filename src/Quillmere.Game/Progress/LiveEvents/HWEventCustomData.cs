namespace Quillmere.Progress;

/// <summary>What the game needs to know of a live event beyond its dates and rewards. The fields are the members of its JSON.</summary>
public sealed class HWEventCustomData
{
    /// <summary>Also the key of the player's record.</summary>
    public string level_name = "";

    public string event_type = "";

    // In healed cells of the event's level.
    public int shop_unlock_threshold = 70;
    public int gacha_unlock_threshold = 40;
    public int offer_notification_threshold = 2;

    public string event_icon_sprite_name = "";

    /// <summary>The kind of thing that stands for the event's currency.</summary>
    public string event_resource_id = "";

    public string event_resource_icon_sprite_name = "";
    public string event_timed_offer_icon_sprite_name = "";
    public string event_teaser_sprite_name = "";
    public string event_backdrop_sprite_name = "";
    public string event_localized_name_key = "";

    /// <summary>What a completed goal drops.</summary>
    public string event_Star_Reward = "";

    // The timed offer; without a dragon there is none.
    public string event_dragon_id = "";
    public int event_currency = 1100;
    public int soft_currency = 3000;
    public string[] soft_currency_rewards = [];

    public HWEventActionReward? action_reward;
    public string[] asset_bundles = [];
    public string event_atlas_name = "";

    /// <summary>What a camp needs to take part.</summary>
    public int dragon_power_threshold = 25;

    public int Count_Ground_Star;
}
