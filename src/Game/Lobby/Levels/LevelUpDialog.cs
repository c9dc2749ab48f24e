using Engine.Controls;
using Engine.Graphics;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Lobby;

/// <summary>Celebrates every fifth level: its coins, and what the level brings besides.</summary>
public sealed class LevelUpDialog : UIDialog, ILevelUpDialog
{
    [Child("ContentPanel/LevelText")] Label LevelText = null!;
    [Child("ContentPanel/AwardPanel/Coins/Text")] Label CoinsText = null!;
    [Child("ContentPanel/AwardPanel/MaxBet/Text")] Label maxBet = null!;
    [Child("ContentPanel/AwardPanel/Hourly/Text")] Label hourly = null!;
    [Child("ContentPanel/BtnAccept")] Button CollectButton = null!;

    public void DialogInit(int lv, long bonus, bool isLevelBlastDialog)
    {
        AudioEntity.Instance.PlayLevelUpEffect();
        LevelText.Text = FormattableString.Invariant($"{lv}");
        CoinsText.Text = Utilities.AbbreviateNumber(bonus);
        maxBet.Text = Utilities.AbbreviateNumber(BetConfig.GetInstance().MaximumBettingAtlevel(lv));
        hourly.Text = Utilities.AbbreviateNumber(UserProfile.Instance.timelyBonus);
        MonoFun.SetButtonOnClick(CollectButton, () =>
        {
            AudioEntity.Instance.PlayClickEffect();
            SlotController.Current?.machineGameState?.PayLevelUpBonus();
            Stage.Bus.Send(AddAmount.CollectBonus, CollectButton.Node, PathType.Position, 15);
            this.After(1, () => Close());
        });
    }

    protected override void Gone()
    {
        base.Gone();
        if (Stage.Root.Destroyed) return;
        // The next level comes with the small note, unless the server says otherwise.
        GroupConfig.levelData.b = false;
        Stage.Bus.Send(SlotControllerConstants.ShowBetUpdateMsg);
        SlotEventPoint.OnLevelClose();
    }
}
