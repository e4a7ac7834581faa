/*
 * Fills one row of a leaderboard from a user and a place that the caller has already counted from
 * one. HWCompetitionLeaderboardModal reuses its rows, so Init sets all the fields anew.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Social;

/// <summary>One camp on a leaderboard.</summary>
public sealed class HWCompetitionLeaderboardItem_View : Component
{
    public Label _index = null!;
    public Label labelName = null!;
    public Label labelScore = null!;
    public SceneObject bgNormal = null!;
    public SceneObject bgPlayer = null!;
    public Component_View_CampProfilePic _texture = null!;

    public void Init(HWUserModel user, int index)
    {
        (_index.Text, labelScore.Text) = (Digits.Of(index), Digits.Of(user.Score));
        labelName.ShowName(user.CampOrUserName());
        bgPlayer.Active = FriendManager.IsMe(user);
        // Needed for a reused row that showed the player before.
        bgNormal.Active = !bgPlayer.Active;
        _texture.Init(user.ProfilePicUrl);
    }
}
