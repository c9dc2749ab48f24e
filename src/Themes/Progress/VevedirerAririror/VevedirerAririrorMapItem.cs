namespace Themes.Progress.VevedirerAririror;

/// <summary>A node of the map. A big one tells what a box will pay there, and the buffs won for it.</summary>
public sealed class VevedirerAririrorMapItem : PlayAnimatorMono
{
    public string ok = "2705", notOk = "274c";

    public void SetSymbolCoins(long coins) =>
        MonoFun.FindTextAndSetText(Node, "Bottom/CoinsText", Utilities.AbbreviateNumber(coins));

    /// <param name="nodeCount">Nodes passed on the way to it: each has decided one row.</param>
    public void SetBuffAction(List<bool> buffList, int nodeCount, bool isActive)
    {
        var decided = isActive ? Math.Min(nodeCount, buffList.Count) : 0;
        for (var i = 0; i < 5; i++)
        {
            if (Node.Find($"Booster/BuffText{i + 1}") is not { } row) return;
            row.ActiveSelf = i < buffList.Count;
            MonoFun.FindSceneObjectAndSetActive(row, "IsOk", i < decided);
            if (i < decided) MonoFun.FindImageAndSetTexture(row, "IsOk", buffList[i] ? ok : notOk);
        }
        MonoFun.FindTextAndSetText(Node, "Booster/BuffCount",
            $"({buffList.Take(decided).Count(held => held)}/{buffList.Count})");
    }
}
