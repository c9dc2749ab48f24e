/*
 * Carries the spin's lightning from the symbols to the meter. PlaySmartEffect reveals the bolts of
 * a reel from lightingIndex, and PlayPostRunBeforeAnimation sends them off and raises the panel
 * later. _shown is the value last meant for the panel; comparing it with the data tells whether
 * there is anything to add.
 */
namespace Themes.Locks.RizirozOzorIredAzor;

/// <summary>
/// Bolts appear on their symbols as the reels stop, and fly into the meter; the win doesn't wait for them.
/// </summary>
public sealed class RizirozOzorIredAzorReelsAnimation : RespinReelsAnimation
{
    public CommonBezierPathFly mCommonBezierPathFly = null!;
    public RizirozOzorIredAzorLightingPanel mLightPanel = null!;

    int _shown;

    RizirozOzorIredAzorMachineData Data => (RizirozOzorIredAzorMachineData)machineController.machineData;

    public override void OnBetChanged()
    {
        // The bet message can arrive before the controller is set.
        if (machineController != null) InitLight();
    }

    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.OnInitBet, OnBetChanged);
    }

    public void InitLight() => mLightPanel.OnLightInit(_shown = Data.NowLightningCount);

    public override void PlaySmartEffect(
        int reelIndex, SmartEffectReelResult result, Dictionary<int, BaseSymbolElement> positionMap)
    {
        base.PlaySmartEffect(reelIndex, result, positionMap);
        foreach (var row in Data.lightingIndex.GetValueOrDefault(reelIndex) ?? [])
            ((RizirozOzorIredAzorElementPanel)positionMap[row]).Lightning.ActiveSelf = true;
    }

    public override void PlayPostRunBeforeAnimation()
    {
        foreach (var cell in machineController.GetSymbolByIndexDict(Data.lightingIndex))
        {
            // One flyer serves all bolts, so its start must be set before each flight; the bolt on
            // the symbol is hidden once its flight has begun.
            var bolt = mCommonBezierPathFly.mFlyStartPos = ((RizirozOzorIredAzorElementPanel)cell).Lightning;
            mCommonBezierPathFly.DoBezierFly();
            bolt.ActiveSelf = false;
        }
        // Also lightning that found no symbol to come from is in the meter.
        if (_shown == Data.NowLightningCount) return;
        // Updated before the wait, so a further call meanwhile doesn't raise the meter twice for
        // the same lightning.
        _shown = Data.NowLightningCount;
        this.After(mCommonBezierPathFly.timeRange.Y, () =>
        {
            mLightPanel.OnAddLighting(_shown);
            AudioEntity.Instance.PlayEffect("BonusAdd");
        });
    }
}
