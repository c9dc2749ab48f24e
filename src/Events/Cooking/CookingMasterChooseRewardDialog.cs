/*
 * Lists the prize bands in one of two modes, set by whether Show gets a pick action: a preview
 * that can be closed, or a settlement that must be accepted. While Show fills the rows, each
 * reached band calls InitRankSlider, which counts the picks that are due. Accept opens the confirm
 * dialog with the picks, and its callback removes the event and closes this one.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>The prizes by band. A settlement lets the player pick one in each band that the place reaches.</summary>
public sealed class CookingMasterChooseRewardDialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] Button mBtnAccept = null!;

    /// <summary>The picks, by band.</summary>
    readonly Dictionary<int, Dict> mRankReward = [];
    float rankProgress;
    int choiceCount;

    /// <summary>Only shows what the player's present place would reach.</summary>
    public void OnCheckSettlementReward() => Show(CookingMasterData.Instance.myRank, Kitchen.GetRankAwardByIndex, null);

    public void OnCollectSettlementReward(Dict para)
    {
        var bands = DictionaryUtil.GetListValue(para, "Reward");
        Show(DictionaryUtil.GetIntByKey(para, "Rank"), band => bands?.ElementAtOrDefault(band) as Dict, OnChooseReward);
        // Has to follow Show, which counts the reached bands; before it choiceCount is 0, and
        // accept would be enabled with nothing picked.
        SetBtnAcceptStatus();
        mBtnAccept.Clicked.Add(() => Kitchen.Open<CookingMasterChooseRewardConfirmDialog>(confirm =>
            confirm.OnCollectSettlementReward(para, [.. mRankReward.Values], () =>
            {
                EventManager.Instance.RemoveServerEventByID(DictionaryUtil.GetDictStringByKey(para, "EventID"));
                if (!Destroyed) Close();
            })));
    }

    public void OnChooseReward(int band, Dict reward)
    {
        // Another pick in the same band replaces the earlier one, so Count is the number of bands
        // settled.
        mRankReward[band] = reward;
        SetBtnAcceptStatus();
    }

    void SetBtnAcceptStatus()
    {
        // Allow sets Interactable, which the text below reads: with three bands reached and one
        // picked, it says "PICK 2 MORE".
        mBtnAccept.Allow(mRankReward.Count == choiceCount);
        Node.Write("ContentPanel/BtnAccept/Text", mBtnAccept.Interactable
            ? "COLLECT" : $"PICK {choiceCount - mRankReward.Count} MORE");
    }

    void Show(int rank, Func<int, Dict?> band, Action<int, Dict>? pick)
    {
        (BtnClose!.Node.ActiveSelf, mBtnAccept.Node.ActiveSelf) = (pick == null, pick != null);
        Node.Write("ContentPanel/Text", rank > 0 ? $"{rank}" : "--");
        foreach (var row in Node.GetAllBelow<CookingMasterChooseRankRewardItem>())
            row.InitRewardItem(band(row.index), rank, InitRankSlider, pick);
    }

    /// <summary>
    /// Called once for each reached band with its share of the slider; a band wholly passed gives
    /// 1/7, and place 5 in a band from 4 to 10 gives 6/7 of that.
    /// </summary>
    void InitRankSlider(float progress)
    {
        choiceCount++;
        Node.Get<SmoothBar>("ContentPanel/SliderPanel/Slider")!.SetValueSmooth(rankProgress += progress);
    }
}
