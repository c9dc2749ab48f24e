/*
 * Fills the row of a competition letter. The base class writes the common parts first, then the
 * place comes from the event's button action and the awards from the list that InboxRow gathers.
 */
using Game.Actions;

namespace Game.Inbox;

/// <summary>The result of a competition: the place, and up to four awards.</summary>
public class GameInboxItemUI : InboxItemUI
{
    const int Slots = 4;

    public override void InboxItemUIInit(QMEvent? qmEvent)
    {
        base.InboxItemUIInit(qmEvent);
        if (qmEvent == null) return;
        Node.Write("RankText", qmEvent.GetIntValueByPath("ButtonAction", "Para", "Rank"));
        var awards = Awards();
        for (var i = 0; i < Slots; i++)
        {
            var slot = FormattableString.Invariant($"RewardPanel/RewardItem{i}");
            // Slots beyond the last award are switched off: with two awards, RewardItem0 and
            // RewardItem1 show while 2 and 3 are hidden.
            Node.Switch(slot, i < awards.Count);
            if (i >= awards.Count) continue;
            MonoFun.FindImageAndSetTexture(Node, slot + "/icon", awards[i].Picture);
            Node.Write(slot + "/Text", awards[i].Caption("group6").Replace(" ", ""));
        }
    }
}
