/*
 * Posts the wish to delete the signed-in account, or to cancel that, and hands a successful reply
 * to the caller's callback. The response finds this callback through the request it is given, so
 * it must be paired with a DeleteUIDRequest.
 */
using Game.Dialogs;

namespace Game.Social.Leaving;

/// <summary>Asks for the account's deletion ("delete"), or takes that back ("cancel").</summary>
public sealed class DeleteUIDRequest : BaseWebRequest
{
    public const string DeleteTime = "deleteTime";

    readonly string _inputUid, _type;
    readonly Action<Dict> _done;

    /// <param name="done">Only after a success, also that of a later try.</param>
    public DeleteUIDRequest(string inputUid, string type, Action<Dict> done)
        : base(QMConfig.getAccountURL() + "deleteUser", null, new DeleteUIDResponse()) =>
        (_inputUid, _type, _done) = (inputUid, type, done);

    public override void AddInfo()
    {
        base.AddInfo();
        // Left out when the caller has no typed id, as with "cancel"; "uid" is sent either way.
        if (_inputUid != "") content["inputUid"] = _inputUid;
        content["type"] = _type;
        content["uid"] = AccountManager.Instance.uid;
    }

    public sealed class DeleteUIDResponse : MessageRespond
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            // An answered request can still be refused: an error text is checked first, and then
            // _done isn't called, whatever "success" says.
            if (DictionaryUtil.GetDictStringByKey(userData, "ErrorMsg") is { Length: > 0 } error)
            {
                CloudReport.LogCodeException(error);
                GameDialogManager.Instance?.OpenOOPSTDialog(null);
            }
            else if (DictionaryUtil.GetBoolByKey(userData, "success")) ((DeleteUIDRequest)request)._done(userData!);
        }
    }
}
