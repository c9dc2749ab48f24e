/*
 * Fills the invitation's award panel with the configured round rewards, unsorted so that they keep
 * the configured order, and traces an acceptance under the node's name before the inherited
 * handling runs.
 */
namespace Events.Bingo;

/// <summary>The invitation, with the pictures of the round's prize.</summary>
public sealed class BingoGameActivityDialog : EventNoticeDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var prize = QMConfig.Instant.GetListValue(BingoGameManager.Key, "RoundRewards");
        Node.GetBelow<CommonAwardPanel>()?.Fill(AwardNodeManager.RewardObjectListToAwardNode(prize, sort: false));
    }

    protected override void Accept()
    {
        ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
        base.Accept();
    }
}
