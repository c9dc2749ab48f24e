namespace Game.Network;

public sealed class ChoiceTaskRequest : BaseWebRequest
{
    public const string requestKey = "ChoiceTask";

    /// <param name="tellsFailure">For a caller that allows one choice at a time.</param>
    public ChoiceTaskRequest(int type, string activityName, IRequestEvent? webRequest, bool tellsFailure = false) :
        base(QMConfig.getAccountURL() + requestKey, new Dict { ["type"] = type, ["activityName"] = activityName },
            tellsFailure ? new CallbackResponse() : new ChoiceTaskResponse()) =>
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
