using Events.Album;

namespace Spare.Tools;

/// <summary>Asks how many lucky spins the player has; the answer is the album's stock.</summary>
public sealed class LuckySpinRequest : BaseWebRequest
{
    const string luckySpinNum = "luckySpinNum";

    public LuckySpinRequest(Dict? paras = null) :
        base(QMConfig.getAccountURL() + luckySpinNum, new Dict(paras ?? []), new Response()) { }

    sealed class Response : CallbackResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            BrixaCardGameManager.Instance.OnDealResponse(userData);
            base.OnSuccessed(request);
        }
    }
}
