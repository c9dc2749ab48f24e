/*
 * Presents a vault's prize and turns the award for leftover keys into a coin cell of its own, with
 * a key icon and a multiplier. Once paid, it also closes the vault's dialog below it.
 */
namespace Events.LuckyVault;

/// <summary>What a vault held, and the coins for the keys that weren't needed. The server has paid both.</summary>
public sealed class LuckyVaultGameSettlementDialog : EventRewardDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (Awards.Count == 0) ForceClose();
    }

    public override void Show(IReadOnlyList<AwardNode> awards)
    {
        var bonus = awards.FirstOrDefault(static award => award.Type is "GoldKeyToCoins" or "SilverKeyToCoins");
        // The kind of key must be read before the next line overwrites the type with "Coins".
        var gold = bonus?.Type == "GoldKeyToCoins";
        bonus?.Type = "Coins";
        // False sorts before true, so the bonus comes last, and its cell can be found below as the
        // last child.
        base.Show([.. awards.OrderBy(award => award == bonus)]);
        Node.Write("ContentPanel/CoinsText/Text",
            awards.Where(Rewards.IsCoins).Sum(static award => award.GetCountInLongType()));
        if (bonus == null) return;
        var vault = LuckyVaultGameManager.Instance;
        var cell = Node.Find("ContentPanel/AwardPanel")!.Children[^1];
        MonoFun.FindImageAndSetTexture(cell, "Icon", gold ? "key" : "old-key");
        if (!gold) cell.Get<Image>("Icon")!.Look = Look.Gray;
        cell.Write("Text", Utilities.AbbreviateNumberWithOneF(bonus.GetCount()));
        // One key opened the vault and earns no bonus: 3 keys held before the try give "X2 Bonus".
        cell.Write("Bonus", $"X{(gold ? vault.GoldKeyCountBeforePick : vault.SilverKeyCountBeforePick) - 1} Bonus");
    }

    protected override void OnPaid(Dict? reply)
    {
        base.OnPaid(reply);
        Stage.Root.GetBelow<LuckyVaultGameVaultPanelDialog>()?.Close();
    }
}
