/*
 * Asks the server for the buffs, as when a countdown has ended, and passes the reply to the
 * player's record, the rewards and lastly BuffDataManager.
 */
namespace Game.Account;

/// <summary>Asks for the present state of the buffs.</summary>
public sealed class BuffRequest : UpdateStatusRequest
{
    public BuffRequest(string buffName = "", IRequestEvent? webRequest = null) :
        base("buff", null, webRequest, buffName == "" ? null : new Dict { ["buffName"] = buffName }) =>
            response = new BuffResponse();

    public sealed class BuffResponse : CallbackResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            ((AskingRequest)request).TakePlayer(userData);
            GameHooks.TakeRewards(userData ?? [], true, null);
            base.OnSuccessed(request);
            // Until here the manager holds the old buffs; RefreshBuffMsg then goes out even if the
            // reply names none.
            BuffDataManager.Instance.OnUpdateResponse(userData);
        }
    }
}
