namespace Game.Actions;

/// <summary>
/// Tells the server that the player has seen an event that it keeps until then. Unheard, the event comes again with the
/// next sign-up.
/// </summary>
public sealed class EventSeenRequest(string eventID) : BaseWebRequest(QMConfig.getAccountURL() + "eventSeen",
    new Dict { ["EventID"] = eventID }, new EventSeenResponse())
{
    public sealed class EventSeenResponse : MessageRespond
    {
        /// <summary>The player needn't know.</summary>
        public override void OnFailed(BaseRequest request) =>
            CloudReport.LogEvent("OnFailed:" + request.GetCommand());
    }
}
