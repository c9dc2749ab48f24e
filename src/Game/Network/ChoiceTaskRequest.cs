/*
 * Sends a type and an activity name to the account server as "ChoiceTask". On success the nested
 * response sets its flag first and then hands its userData to the callback given to the
 * constructor.
 */
namespace Game.Network;

public sealed class ChoiceTaskRequest : BaseWebRequest
{
    public const string requestKey = "ChoiceTask";

    public ChoiceTaskRequest(int type, string activityName, IRequestEvent? webRequest) :
        base(QMConfig.getAccountURL() + requestKey, new Dict { ["type"] = type, ["activityName"] = activityName }, new ChoiceTaskResponse()) =>
        SetRequestCallBack(webRequest);

    /// <summary>The event isn't told of a failure.</summary>
    public sealed class ChoiceTaskResponse : MessageRespond
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            request.DoRequestCallBack(userData, true);
        }
    }
}
