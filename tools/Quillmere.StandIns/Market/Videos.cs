using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Market.Ads;

namespace Quillmere.StandIns;

/// <summary>An ad network with one film of five seconds, in which a dragon flies by.</summary>
public sealed class Videos : StandIn
{
    public const float Seconds = 5;

    protected internal override void Connect(Stage stage) => AdNetwork.Current = new Network(stage);

    private sealed class Network(Stage stage) : AdNetwork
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
            var isWatched = _isLoaded = false;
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
                for (var time = 0f; time < Seconds; time += stage.Clock.UnscaledDelta)
                {
                    sheet.Text.Text = $"Energy in {MathF.Ceiling(Seconds - time)}";
                    star.LocalPosition = new Vector3(float.Lerp(-340, 340, time / Seconds), (40 * MathF.Sin(5 * time)) - 100, 0);
                    yield return Wait.NextFrame;
                }

                isWatched = true;
                sheet.Close();
            }
        }
    }
}
