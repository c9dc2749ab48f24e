using static Game.Data.DictionaryUtil;

namespace Events.Clans;

/// <summary>Any of the clan's operations.</summary>
public sealed class BrixaClanRequest(Dict? body, string operation)
    : BaseWebRequest($"{QMConfig.getAccountURL()}club/{operation}",
        new Dict(body ?? []) { ["uid"] = AccountManager.Instance.uid }, new BrixaClanResponse())
{
    sealed class BrixaClanResponse : CallbackResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            if (userData?.ContainsKey("ErrorMsg") == true)
            {
                CloudReport.LogCodeException(GetDictStringByKey(userData, "ErrorMsg"));
                INotices.Current.OpenNetworkError(null);
                request.DoRequestCallBack(userData, false);
                return;
            }
            AccountManager.Instance.TakePlayer(userData);
            var success = GetBoolByKey(userData, "success");
            if (success) EventManager.Instance.OnRespondRewardInfo(userData, true, null);
            request.DoRequestCallBack(userData, success);
        }
    }
}
