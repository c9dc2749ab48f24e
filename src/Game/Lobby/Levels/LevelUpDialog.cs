/*
 * Shows a level's bonus and gifts, and pays the bonus only on collecting. DialogInit fills the
 * dialog and starts a wait that ends in OnBtnClick, just as a tap does; OnBtnClick pays through
 * the machine's state and closes a second later. A watched video pays its own coins at once, apart
 * from the bonus. Gone then reports the closing to the rest of the game.
 */
using Engine.Controls;
using Engine.Graphics;
using Engine.Timing;
using Game.Actions;
using Game.Actions.Awards;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Lobby;

/// <summary>
/// Celebrates the second and every fifth level: its coins, more of them for a video, and what the level brings besides.
/// </summary>
public sealed class LevelUpDialog : UIDialog, ILevelUpDialog
{
    public const string OnWatchOtherRewardAdMsg = "OnWatchOtherRewardAdMsg";

    const string Placement = "OtherReward";

    [Child("ContentPanel/LevelText")] Label LevelText = null!;
    [Child("ContentPanel/CoinsText")] Label CoinsText = null!;
    [Child("ContentPanel/AwardPanel")] AwardItemUI[] items = [];
    [Child("ContentPanel/BtnAccept")] Button CollectButton = null!;
    [Child("ContentPanel/BtnAds")] Button ads = null!;

    long addCoins, adCoins;
    /// <summary>
    /// Both flags only ever turn true: one video and one collection per dialog.
    /// </summary>
    bool isWatchedAd, _collected;
    Motion? _unattended;

    public override void InitUI()
    {
        base.InitUI();
        Listen<QMAction>(OnWatchOtherRewardAdMsg, OnWatchOtherRewardAd);
        ads.Clicked.Add(ShowAds);
        CollectButton.Clicked.Add(OnBtnClick);
    }

    /// <summary>
    /// The video adds the whole bonus again, but only a thirtieth in a blast dialog: 3,000,000
    /// gives 100,000, rounded down by integer division.
    /// </summary>
    public void DialogInit(int lv, long bonus, bool isLevelBlastDialog)
    {
        (addCoins, adCoins) = (bonus, isLevelBlastDialog ? bonus / 30 : bonus);
        AudioEntity.Instance.PlayLevelUpEffect();
        LevelText.Text = FormattableString.Invariant($"{lv}");
        WriteCoins(bonus);
        MonoFun.FindTextAndSetText(ads.Node, "Text", $"WATCH +{Utilities.AbbreviateNumberWithOneF(adCoins)}");
        ads.Node.ActiveSelf = IRewardVideos.Current.IsSatisfy(Placement);
        // Makes room beside the video button. The shift adds to the current position, so a second
        // call would move the button further.
        if (ads.Node.ActiveSelf)
            CollectButton.Node.AnchoredPosition += new System.Numerics.Vector2(ads.Node.Size.X / 2, 0);
        // Depends on LevelGifts.Blast and not on isLevelBlastDialog: the text is empty if several
        // new levels had different factors.
        MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/LevelBlastPanel", LevelGifts.Blast != "");
        MonoFun.FindTextAndSetText(Node, "ContentPanel/LevelBlastPanel/Text", LevelGifts.Blast);
        var gifts = LevelGifts.Of(lv);
        for (var i = 0; i < items.Length; i++)
        {
            items[i].Node.ActiveSelf = i < gifts.Count;
            if (i < gifts.Count) items[i].AwardItemUIInit(gifts[i].Icon, gifts[i].Amount, gifts[i].Title);
        }
        CollectUnattended();
    }

    void CollectUnattended() => _unattended = BetweenSpins.WhenUnattended(this, 5, OnBtnClick);

    void WriteCoins(long coins) => CoinsText.Text = $"{Utilities.ThousandSeparatorNumber(coins)} COINS";

    void ShowAds()
    {
        // Stops the wait, or the dialog could collect and close during the video;
        // OnWatchOtherRewardAd starts it afresh.
        _unattended?.Kill();
        if (IRewardVideos.Current.IsSatisfy(Placement)) IRewardVideos.Current.Show(Placement, Node);
        else SlotEventPoint.OnVideoOOPS();
    }

    void OnWatchOtherRewardAd(QMAction action)
    {
        // Ends the action before the check, so that a repeated message is finished too, though it
        // pays nothing.
        action.onEnd();
        if (isWatchedAd) return;
        isWatchedAd = true;
        ads.Interactable = false;
        UserProfile.Instance.IncreaseBalance(adCoins, AddCoinType.awardvideo, new Dict { ["source"] = "LevelUp" });
        // Shows the sum, though only the video's coins are in the balance yet: a bonus of 5,000
        // reads 10,000.
        WriteCoins(addCoins + adCoins);
        CollectUnattended();
    }

    void OnBtnClick()
    {
        // A second tap or the unattended wait can still call this in the second before closing;
        // the bonus must be paid once.
        if (_collected) return;
        _collected = true;
        ads.Interactable = false;
        AudioEntity.Instance.PlayClickEffect();
        SlotController.Current?.machineGameState?.PayLevelUpBonus(fly: true);
        LevelGifts.Collected.Run(UserProfile.Instance.lv);
        Stage.Bus.Send(AddAmount.CollectBonus, CollectButton.Node, PathType.Position, 15);
        this.After(1, () => Close());
    }

    protected override void Gone()
    {
        base.Gone();
        // When the whole stage is torn down, nothing is reported.
        if (Stage.Root.Destroyed) return;
        // The next level comes with the small note, unless the server says otherwise.
        GroupConfig.levelData.b = false;
        Stage.Bus.Send(SlotControllerConstants.ShowBetUpdateMsg);
        if (isWatchedAd) SlotEventPoint.OnAdSpeicalRewards(SlotEventPoint.OnLevelClose);
        else SlotEventPoint.OnLevelClose();
    }
}
