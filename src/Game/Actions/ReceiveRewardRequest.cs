using Game.Dialogs;

namespace Game.Actions;

/// <summary>
/// The one call by which live events claim what the server decides: rolls, picks, boxes, prizes. "receiveType" names
/// the feature, "subType" what it wants.
/// </summary>
public sealed class ReceiveRewardRequest : AskingRequest
{
    /// <summary>
    /// Who takes the reply before the caller does: 1 activity records, 2 buffs, 3 daily missions, 4 the clan, 5 the
    /// travel board, 6 welcome home, 7 the album, 8 puzzles, 9 the VIP level and its kick-off.
    /// </summary>
    public static readonly HookTable<Dict> Received = new("receive reward");

    /// <summary>Who takes it after the caller: 1 the mission pass.</summary>
    public static readonly HookTable<Dict> Told = new("reward received");

    /// <param name="webRequest">Takes the reply, and false when the server refused or didn't answer.</param>
    public ReceiveRewardRequest(Dict? paraDict, IRequestEvent? webRequest) :
        base(QMConfig.getAccountURL() + "receiveReward", new Dict(paraDict ?? []), new ReceiveRewardResponse()) =>
            SetRequestCallBack(webRequest);

    public sealed class ReceiveRewardResponse : CallbackResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            if (userData?.ContainsKey("ErrorMsg") == true)
            {
                // The server answered and refused: another try would get the same answer.
                IsResponseSuccess = true;
                CloudReport.LogCodeException(DictionaryUtil.GetDictStringByKey(userData, "ErrorMsg"));
                INotices.Current.OpenNetworkError(null);
                request.DoRequestCallBack(userData, false);
                return;
            }
            ((AskingRequest)request).TakePlayer(userData);
            Received.Run(userData ?? []);
            base.OnSuccessed(request);
            Told.Run(userData ?? []);
            // Who has left meanwhile sees no coins or gems fly to the balance.
            if (DialogManager.Top != null || FlyAnimation.UnderWay || !PlayContext.Rests()) return;
            UserProfile.Instance.JustSendMessage();
            UserProfile.Instance.JustSendMessageGems();
        }
    }
}
