/*
 * Shows a closed chest with its coins and other awards, then plays its opening when the dialog
 * calls OnOpenChest.
 */
namespace Events.Clans.Chest;

/// <summary>The chest that opens, with what it holds.</summary>
public sealed class BrixaClanChestAwardItem : PlayAnimatorMono
{
    const string CoinText_Format = "$ {0}";

    public void InitReward(int level, List<AwardNode> awards)
    {
        Node.SetChest("Chest", level);
        // The pictures end at 4, so level 6 shows picture 4 too.
        Node.SetPicture("Open", $"BrixaClanChestOpen/{Math.Min(level, 4)}");
        var coins = Utilities.ThousandSeparatorNumber(ClanRewardDialog.CoinsOf(awards));
        Node.Write("ContentPanel/CoinText", CoinText_Format.Replace("{0}", coins));
        // The coins are left out here because the text above has their sum.
        AwardRow.Fill(Node, "ContentPanel/AwardPanel", awards.Where(static award => !Rewards.IsCoins(award)));
    }

    public void OnOpenChest()
    {
        ClanViews.Play("gift");
        PlayAnimation("play");
    }
}
