using Game.Actions.Awards;
using Game.Audio;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Daily;

/// <summary>A chest on the track of collected days; a tap shows what is in it.</summary>
public sealed class DailyBonusAwardNode : Component
{
    Dict mAwardNodeDict = [];

    /// <summary>The count of days at which it opens.</summary>
    public int mLv => DictionaryUtil.GetIntByKey(mAwardNodeDict, "nDay");

    RewardChest Chest => Get<RewardChest>()!;

    public void RefreshUI(Dict row, int days)
    {
        mAwardNodeDict = row.Copy();
        Chest.Fill(mLv, DictionaryUtil.GetListValue(mAwardNodeDict, "reward"));
        Chest.Show(taken: days >= mLv, ready: false);
        Node.OnCalmTap("", Chest.ToggleTip);
    }

    /// <param name="collected">Runs when its dialog has closed.</param>
    public void Open(Action collected)
    {
        Chest.Show(taken: false, ready: true);
        AudioEntity.Instance.PlayEffect("Box");
        this.After(1.2, () => BonusViews.Open<DailyBonusAwardDialog>(dialog => dialog.DialogInit(mAwardNodeDict),
            collected));
    }
}
