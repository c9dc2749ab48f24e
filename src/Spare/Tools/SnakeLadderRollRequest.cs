using Events.Snakes;

namespace Spare.Tools;

/// <summary>A roll as a request of its own, whose reply goes to the manager's hook for played cards.</summary>
public sealed class SnakeLadderRollRequest(Dict? paraDict)
    : BaseWebRequest(QMConfig.getAccountURL() + "receiveReward", new Dict(paraDict ?? []),
        new SnakeLadderRollResponse())
{
    public sealed class SnakeLadderRollResponse : CallbackResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            base.OnSuccessed(request);
            SnakeLadderGameManager.Instance.OnPlayGameCardResponse(userData);
        }
    }
}
