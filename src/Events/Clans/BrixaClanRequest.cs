using Game.Slots.Runtime;
using static Game.Data.DictionaryUtil;

namespace Events.Clans;

/// <summary>Any of the clan's operations.</summary>
/// <param name="refused">Takes the server's no, also when that comes only after a failure.</param>
public sealed class BrixaClanRequest(Dict? body, string operation, Action<Dict>? refused = null)
    : AskingRequest($"{QMConfig.getAccountURL()}club/{operation}",
        new Dict(body ?? []) { ["uid"] = AccountManager.Instance.uid }, new BrixaClanResponse(operation, refused))
{
    internal const string SeasonReward = "seasonReward";

    sealed class BrixaClanResponse(string operation, Action<Dict>? refused) : CallbackResponse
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
            ((AskingRequest)request).TakePlayer(userData);
            var success = GetBoolByKey(userData, "success");
            // Nobody has asked for a season's chest: the player may be spinning by now.
            if (success && operation == SeasonReward) BetweenSpins.RunOver<Hall.BrixaClanClubMainDialog>(Reward);
            else if (success) Reward();
            request.DoRequestCallBack(userData, success);
            if (!success) refused?.Invoke(userData ?? []);

            void Reward() => EventManager.Instance.OnRespondRewardInfo(userData, true, null);
        }
    }
}
