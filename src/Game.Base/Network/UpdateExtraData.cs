/*
 * Posts a dictionary to the server and reports the outcome to an optional listener: the response
 * casts the request back to UpdateExtraData and calls its OnCompleted with true or false.
 */
namespace Game.Network;

/// <summary>Stores further data of the player.</summary>
public sealed class UpdateExtraData(Dict? extraData, Action<bool, UpdateExtraData>? onCompleted) :
    BaseWebRequest(QMConfig.getAccountURL() + "updateExtraData", null, new UpdateExtraDataResponse())
{
    public override void AddInfo()
    {
        base.AddInfo();
        // Null is sent as an empty dictionary.
        content["extraData"] = extraData ?? [];
    }

    void OnCompleted(bool isSuccessed) => onCompleted?.Invoke(isSuccessed, this);

    public sealed class UpdateExtraDataResponse : MessageRespond
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            ((UpdateExtraData)request).OnCompleted(true);
        }

        public override void OnFailed(BaseRequest request)
        {
            // The base may return early when time is up; the listener still gets its false
            // afterwards.
            base.OnFailed(request);
            ((UpdateExtraData)request).OnCompleted(false);
        }
    }
}
