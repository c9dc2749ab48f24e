/*
 * Shows what the current chest holds, at creation and on each MateData message.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Chest;

/// <summary>What the player's chest holds.</summary>
public sealed class BrixaClanCurrentChestAwardPanel : Component
{
    protected override void Created()
    {
        Listen(ClanMsg.MateData, Draw);
        Draw();
    }

    void Draw()
    {
        var awards = Clan.GetCurrentAwardList();
        Node.Write("CoinsText/Text", ClanRewardDialog.CoinsOf(awards));
        // The coins are already summed in the text, so the row leaves them out.
        Node.Get<CommonAwardPanel>("AwardPanel")!.RefreshUI(awards.Where(static award => !Rewards.IsCoins(award)));
    }
}
