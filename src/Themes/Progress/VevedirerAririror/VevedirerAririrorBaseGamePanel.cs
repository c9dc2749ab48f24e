/*
 * Shows how far the map's meter is filled and reacts to taps, bet locks and messages of the
 * machine. Refresh sets meter and reward picture at once from the stored map, while SetSliderValue
 * moves the meter as boxes arrive. Created wires buttons and messages, nearly all of which end in
 * ShowTips, the one place that opens and closes the map's tips and owns their timer.
 */
using Engine.Animation;

namespace Themes.Progress.VevedirerAririror;

/// <summary>The meter, with what its next node brings, its lock, and the button of the map.</summary>
public sealed class VevedirerAririrorBaseGamePanel : Component
{
    public const string OpenMapPanelMsg = "OpenMapPanelMsg",
        OpenCollectDoneAnimationMsg = "OpenCollectDoneAnimationMsg";

    public MachineController machineController = null!;
    public VevedirerAririrorMapPanel mapPanel = null!;

    /// <summary>The wheel, then the four big nodes.</summary>
    public List<string> rewardSprites = [];

    [Child("CollectSymbolPanel")] Animator panel = null!;
    [Child("CollectSymbolPanel/Slider")] PrizeMeter meter = null!;
    [Child("CollectSymbolPanel/Reward")] Button reward = null!;
    [Child("CollectSymbolPanel/LockPanel")] Button lockPanel = null!;
    [Child("CollectSymbolPanel/MapBtn")] Button mapBtn = null!;
    [Child("CollectSymbolPanel/TipsPanel/MapTips")] Node mapTips = null!;
    [Child("CollectSymbolPanel/TipsPanel/BoxTips")] Node boxTips = null!;

    bool isLock;
    Motion? _closing;

    /// <summary>Where boxes fly to.</summary>
    public Node Symbol => meter.Node.Find("Picture")!;

    VevedirerAririrorBonusData Map => ((VevedirerAririrorMachineData)machineController.machineData).Map;

    protected override void Created()
    {
        // The map panel has to be set before this runs, since its methods are bound here.
        mapBtn.Clicked.Add(mapPanel.PlayMapInitAnimation);
        mapBtn.Clicked.Add(() => ShowTips(false));
        reward.Node.OnCalmTap("", PlayMapTipsAnimation);
        lockPanel.Clicked.Add(PlayMapTipsAnimation);
        Listen(OpenMapPanelMsg, mapPanel.PlayBonusEndAnimation);
        Listen(OpenMapPanelMsg, () => ShowTips(false));
        Listen(VevedirerAririrorMachineController.OnReelsStartRunMsg, () => ShowTips(false));
        // Both messages ask MayAct again instead of assuming an answer, so the button follows the
        // controller's state.
        Listen(SlotControllerConstants.DisactiveButtons, () => mapBtn.Interactable = SlotController.MayAct);
        Listen(SlotControllerConstants.ActiveButtons, () => mapBtn.Interactable = SlotController.MayAct);
        Listen(OpenCollectDoneAnimationMsg, () =>
        {
            boxTips.Replay();
            this.After(3, () => boxTips.ActiveSelf = false);
        });
    }

    public void Refresh()
    {
        meter.total = Map.NodeCount;
        meter.Show(Map.Count, atOnce: true);
        // For a node that isn't big the index is -1, which gives picture 0, the wheel. At node 6
        // the next is 7, the second big one: index 1, picture 2.
        var big = VevedirerAririrorBonusData.GetBigNodes().ToList().IndexOf(Map.GetDataNode() + 1);
        reward.Node.Get<Image>("Picture")!.Picture = rewardSprites[big + 1];
    }

    /// <summary>
    /// On a locked bet the meter still moves, but the panel keeps its lock animation.
    /// </summary>
    public void SetSliderValue(int count)
    {
        meter.Show(count);
        if (!isLock) panel.Trigger(count < Map.NodeCount ? "collect" : "full");
    }

    /// <summary>
    /// The text is renewed even when nothing changes, as the least bet can rise. An unlocked panel
    /// that stays unlocked returns early, so tips don't open at each call.
    /// </summary>
    public void IsUnlockBonus(bool unlocked)
    {
        MonoFun.FindTextAndSetText(lockPanel.Node, "Text",
            $"BET {Utilities.ThousandSeparatorNumber(Map.MiniUnlockBet())} TO UNLOCK");
        if (unlocked && !isLock) return;
        isLock = lockPanel.Node.ActiveSelf = !unlocked;
        panel.Trigger(unlocked ? "unlock" : "lock");
        ShowTips(unlocked);
    }

    /// <summary>
    /// Turns the tips on or off, and either way asks for the bet that unlocks the map.
    /// </summary>
    void PlayMapTipsAnimation()
    {
        ShowTips(!mapTips.ActiveSelf);
        SlotController.Current?.RaiseBet(Map.MiniUnlockBet());
    }

    void ShowTips(bool shown)
    {
        // The old timer has to go first, or it would close tips that were opened again within its
        // five seconds.
        _closing?.Kill();
        mapTips.ActiveSelf = shown && !mapPanel.isOpenMap;
        if (shown) _closing = this.After(5, () => ShowTips(false));
    }
}
