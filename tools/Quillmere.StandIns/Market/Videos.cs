/*
 * Plays a short animation on a sheet in place of a rewarded ad. Connect installs a Network bound
 * to the stage; its PrepareRewardedAd marks the ad as loaded and tells the listener at once. Show
 * uses that up and leads to Begin, now or later. The callback given to the sheet loads the next ad
 * before it reports whether this one was watched.
 */
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Market.Ads;
using Quillmere.Online;

namespace Quillmere.StandIns;

/// <summary>An ad network with one film, in which a dragon flies by.</summary>
public sealed class Videos : StandIn
{
    public float Seconds { get; set; } = 5;

    /// <summary>So long after it was asked for, the film begins; never, if that is infinite.</summary>
    public float SecondsBefore { get; set; }

    protected internal override void Connect(Stage stage) => AdNetwork.Current = new Network(this, stage);

    private sealed class Network(Videos videos, Stage stage) : AdNetwork
    {
        private bool _isLoaded;

        public override void Configure(string appId) { }

        public override void PrepareRewardedAd(string placementId)
        {
            _isLoaded = true;
            Listener?.OnAdLoaded(placementId);
        }

        public override bool IsLoaded(string placementId) => _isLoaded;

        public override void Show(string placementId)
        {
            // With an infinite wait Begin never runs, so nothing here loads the next ad until the
            // game calls PrepareRewardedAd again.
            _isLoaded = false;
            if (videos.SecondsBefore == 0)
                Begin(placementId);
            else if (float.IsFinite(videos.SecondsBefore))
                Errand.Later(() => Begin(placementId), videos.SecondsBefore);
        }

        private void Begin(string placementId)
        {
            // The callback shares isWatched with Play, so it reports false if it runs before the
            // film's end.
            var (isWatched, length) = (false, videos.Seconds);
            var sheet = new Sheet(stage, "Pretended video", "", () =>
            {
                PrepareRewardedAd(placementId);
                Listener?.OnAdRewarded(placementId, isWatched);
            });
            Listener?.OnAdShown(placementId);
            sheet.Host.StartRoutine(Play());

            IEnumerator<Wait> Play()
            {
                var star = sheet.Add("Root", "Star");
                star.Add<Image>(static image =>
                    (image.PictureName, image.Size, image.KeepsShape) = ("dragon?cherry&tier2", new(420), true));
                // A length of zero skips the loop, so nothing is divided by zero and the film
                // counts as watched.
                for (var time = 0f; time < length; time += stage.Clock.UnscaledDelta)
                {
                    // Rounded up: 4.2 seconds into a film of 5, the 0.8 left shows as 1.
                    sheet.Text.Text = $"Energy in {MathF.Ceiling(length - time)}";
                    star.LocalPosition = new Vector3(float.Lerp(-340, 340, time / length), (40 * MathF.Sin(5 * time)) - 100, 0);
                    yield return Wait.NextFrame;
                }

                isWatched = true;
                sheet.Close();
            }
        }
    }
}
