namespace Themes.Classic;

/// <summary>Drums take the colour of the treasure or scarab that lands on them, as long as each brings one.</summary>
public class DodoVezoverReelsAnimation : ReelsAnimation
{
    const int All = -1, Plain = 3;

    public override void CheckSetReelsRunRespin() => Paint(All, Plain);

    public override void PlaySmartEffect(int reelIndex, SmartEffectReelResult result,
        Dictionary<int, BaseSymbolElement> positionMap)
    {
        base.PlaySmartEffect(reelIndex, result, positionMap);
        // Stopped together, they land in any order.
        List<int> drums = machineController.fastStop ? [0, 1, 2] : [reelIndex];
        var smart = machineController.machineData.smartSoundGroup.smartEffectResult;
        if (drums.Exists(drum => smart.getReelResult(drum).symbolDisplayIndex.Count == 0)) Paint(All, Plain);
    }

    protected override void PlaySmartSymbol(int reelIndex, BaseSymbolElement cell)
    {
        base.PlaySmartSymbol(reelIndex, cell);
        Paint(reelIndex, cell.symbolValue);
    }

    void Paint(int reel, int ground) =>
        Stage.Bus.Send(SetSingleReelImagelUI.SetSingleReelPanelBGTextureMsg, reel, ground);
}
