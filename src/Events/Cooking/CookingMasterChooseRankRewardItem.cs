
namespace Events.Cooking;

/// <summary>One band of places with its prizes. A place reaches its own band and all below it; 0 is none.</summary>
public sealed class CookingMasterChooseRankRewardItem : Component
{
    const int Bands = 7;

    public int index;

    /// <param name="progressBack">Takes its share of the slider, if it is reached.</param>
    /// <param name="pick">Null when the prizes are only shown.</param>
    public void InitRewardItem(Dict? rankDict, int myRank, Action<float> progressBack, Action<int, Dict>? pick)
    {
        Node.ActiveSelf = CookingAwards.Places(rankDict) != null;
        if (CookingAwards.Places(rankDict) is not var (first, last)) return;
        var reached = myRank > 0 && last >= myRank;
        Node.Write("RankItem/Text", $"TOP {last}");
        Node.Switch("RankItem/BG", reached);
        Node.Switch("Reach", reached);
        // The slider climbs from the last band to the first; a better place in the own band fills more of it.
        if (reached) progressBack((first < myRank ? (last + 1f - myRank) / (last + 1 - first) : 1) / Bands);
        foreach (var item in Node.GetAllBelow<CookingMasterChooseRankAwardItem>())
        {
            var award = DictionaryUtil.GetListValue(rankDict, "Reward")?.ElementAtOrDefault(item.index) as Dict;
            item.Node.ActiveSelf = award != null;
            if (award == null) continue;
            item.InitAwardItemUI(index, award, reached, () =>
            {
                if (!reached || pick == null) return;
                Stage.Bus.Send(CookingMsg.Chosen, index, item.index);
                pick(index, award);
            });
        }
    }
}
