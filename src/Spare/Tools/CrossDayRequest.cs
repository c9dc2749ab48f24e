/*
 * Posts to the account server's CrossDay address without parameters; the nested response releases
 * CrossDayManager for the next request and, on success, refreshes the buffs from the returned user
 * data.
 */
using Game.Account;

namespace Spare.Tools;

/// <summary>Tells the server that a day has passed while the game ran.</summary>
public sealed class CrossDayRequest : BaseWebRequest
{
    public CrossDayRequest(IRequestEvent? webRequest = null)
        : base(QMConfig.getAccountURL() + "CrossDay", null, new CrossDayResponse()) => SetRequestCallBack(webRequest);

    public sealed class CrossDayResponse : CallbackResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            // Lowered before the base call, so that whatever runs from there can already send
            // again.
            CrossDayManager.Instance.IsSendCrossDayRequest = false;
            base.OnSuccessed(request);
            BuffDataManager.Instance.RefreshBuff(userData);
        }

        public override void OnFailed(BaseRequest request)
        {
            CrossDayManager.Instance.IsSendCrossDayRequest = false;
            base.OnFailed(request);
        }
    }
}
