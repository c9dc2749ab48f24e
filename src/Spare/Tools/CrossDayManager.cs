/*
 * Lets one day-change request run at a time: the flag raised before sending is lowered by
 * CrossDayResponse, on success and failure alike.
 */
namespace Spare.Tools;

public sealed class CrossDayManager
{
    CrossDayManager() { }

    public static CrossDayManager Instance => Singleton<CrossDayManager>.getInstance();

    public bool IsSendCrossDayRequest { get; internal set; }

    /// <summary>One at a time.</summary>
    public void SendCrossDayRequest()
    {
        if (IsSendCrossDayRequest) return;
        IsSendCrossDayRequest = true;
        new CrossDayRequest().Send();
    }
}
