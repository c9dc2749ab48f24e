using Game.Profile;

namespace Events.Album.Wild;

/// <summary>Combines puzzle pieces into so many items of their kind.</summary>
public sealed class PuzzlesRequest : BaseWebRequest
{
    /// <param name="ended">After the reply or a failure.</param>
    public PuzzlesRequest(string puzzlesName, int count, Action ended) :
        base(QMConfig.getAccountURL() + "exchangePuzzles", new Dict { ["Type"] = puzzlesName, ["Count"] = (long)count },
            new Response()) =>
        SetRequestCallBack(new RequestCallback((_, _) => ended()));

    sealed class Response : CallbackResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            PuzzlesManager.Instance.OnUpdateAssetResponse(userData);
            base.OnSuccessed(request);
            Rewards.HandOver(userData, "OnExchangePuzzles");
        }
    }
}
