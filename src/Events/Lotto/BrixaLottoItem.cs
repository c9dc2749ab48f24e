/*
 * Shows one cell's prize, as a reward with picture and name or as a jackpot's coins, and covers it
 * with a countdown while the cell is out of the pool. It redraws on messages: a record update
 * refreshes the cover, a new board the reward, and a jackpot's rise its amount. The index must be
 * set before Created runs.
 */
using Game.Actions.Activities;

namespace Events.Lotto;

/// <summary>One cell of the board: its prize, or the time until it is back in the pool.</summary>
public sealed class BrixaLottoItem : PlayAnimatorMono
{
    public int index;

    protected override void Created()
    {
        base.Created();
        Listen(ActivityRecordManager.UpdateRecordResponse_Key, OnInitStatus);
        Listen(BrixaLotto.OnChangeBrixaLottoImageMsg, OnInitReward);
        Listen<int>(BrixaLotto.OnBrixaLottoJackpotLevelUpMsg, jackpot =>
        {
            // The message goes to each cell, and only the one that holds this jackpot reacts.
            if (jackpot != BrixaLotto.Board.Jackpot(index)) return;
            OnInitJackpot();
            PlayAnimation("rise");
        });
        OnInitReward();
        if (BrixaLotto.Board.Jackpot(index) != null)
        {
            OnInitJackpot();
            // A pack that is bought over the board may bring a VIP level, and with it higher ones.
            Listen("VIPLevelUpMag", OnInitJackpot);
        }
        OnInitStatus();
    }

    void OnInitReward()
    {
        // Jackpot cells are left out here, so a new board's amount appears only with its own rise.
        if (BrixaLotto.Board.Jackpot(index) != null) return;
        if (AwardNodeManager.CreateAwardNodeByDict(BrixaLotto.Reward(index)) is not { } award) return;
        MonoFun.FindImageAndSetTexture(Node, "Face/Icon", award.Picture);
        MonoFun.FindTextAndSetText(Node, "Face/Text", award.Caption());
        MonoFun.FindTextAndSetText(Node, "Face/Name", award.InWords().ToUpperInvariant());
    }

    void OnInitJackpot() => MonoFun.FindTextAndSetText(Node, "Face/Text",
        Utilities.ThousandSeparatorNumber(BrixaLotto.JackpotCoins(index)));

    void OnInitStatus()
    {
        var back = BrixaLotto.BackAt(index);
        // A won cell keeps its animation, which a record update in the middle of the show would
        // otherwise reset.
        if (!BrixaLotto.Won.Contains(index)) PlayAnimation("normal");
        if (MonoFun.FindSceneObjectAndSetActive(Node, "Out", back > ServerTime.Now) is not { ActiveSelf: true } cover)
            return;
        CountdownText.Start(cover, "Time", back, () =>
        {
            cover.ActiveSelf = false;
            // Tells the draw buttons to work out their price again, as the pool has grown by this
            // cell.
            Stage.Bus.Send(BrixaLotto.OnTimeDownMsg);
        });
    }
}
