/*
 * Offers the box on the piece's node for gems, and on payment announces the node as bought and
 * hands over the rewards 0.3 seconds later.
 */
using Engine.Animation;

namespace Events.TreasureHunt;

/// <summary>The piece has landed on a box, and all slots are full.</summary>
public sealed class TreasureHunterGameMapGemsBoxDialog : TreasureHunterGameGemsBoxDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (qmAction != null) EventManager.Instance.RemoveServerEventByID(qmAction.eventID);
        // Read once, so that the request and the later BoxBought message name the same node.
        var (node, type) = (Hunt.mNowNode, Hunt.GetTreasureBoxTypeByPosNode(Hunt.mNowNode));
        Node.Switch("ContentPanel/Up", Hunt.CheckUpgradeTreasureBoxByPosNode(node));
        Offer(type, new() { ["nowNode"] = node, ["boxType"] = type }, reply =>
        {
            Stage.Bus.Send(HuntMsg.BoxBought, node);
            Later.After(0.3, () =>
                Rewards.HandOver(reply, "CollectTreasureBox", static () =>
                {
                    UserProfile.Instance.JustSendMessage();
                    UserProfile.Instance.JustSendMessageGems();
                }));
        });
    }
}
