/*
 * Sends one claim and holds a waiting notice open while it runs. The constructor registers the
 * callback and asks for the notice, AddInfo fills in the claim's fields, and the nested response
 * closes the notice and runs the callback with the outcome.
 */
namespace Game.Network;

/// <summary>Claims a reward event that the server has granted.</summary>
public class UpdateReward : BaseWebRequest
{
    readonly string eventID, command, rewardSource;
    readonly List<object?> reward;

    public UpdateReward(string eventID, string command, List<object?> reward, string rewardSource,
        IRequestEvent? mRequestCallBack) :
        base(QMConfig.getAccountURL() + "updateReward", null, new UpdateRewardResponse())
    {
        (this.eventID, this.command, this.reward, this.rewardSource) = (eventID, command, reward, rewardSource);
        SetRequestCallBack(mRequestCallBack);
        // The request itself identifies the notice, so both outcomes must pass the same request to
        // CloseWaiting.
        INotices.Current.OpenWaitingAfter(2, 7, this);
    }

    public override void AddInfo()
    {
        base.AddInfo();
        content["command"] = command;
        content["EventID"] = eventID;
        content["reward"] = reward;
    }

    public sealed class UpdateRewardResponse : MessageRespond
    {
        /// <summary>True until a reply arrives.</summary>
        public bool isResponsed { get; private set; } = true;

        public override void OnSuccessed(BaseRequest request)
        {
            INotices.Current.CloseWaiting(request);
            isResponsed = false;
            IsResponseSuccess = true;
            // A status of -1 only skips the RewardClaimed hook; the callback still gets true.
            if (DictionaryUtil.GetIntByKey(userData, "status") != -1)
                GameHooks.RewardClaimed.Run(((UpdateReward)request).eventID);
            request.DoRequestCallBack(userData, true);
        }

        public override void OnFailed(BaseRequest request)
        {
            // Closed first, because the base may open a dialog or the time-is-up notice.
            INotices.Current.CloseWaiting(request);
            isResponsed = false;
            base.OnFailed(request);
            // Queues of popups wait for the end of claims.
            request.DoRequestCallBack(userData, false);
        }
    }
}
