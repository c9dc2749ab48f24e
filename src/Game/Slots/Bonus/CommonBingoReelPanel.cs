using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>A reel that also runs longer when a large bingo is coming.</summary>
public class CommonBingoReelPanel : RollReelPanel
{
    protected CommonBingoMachineData? mCommonBingoMachineData =>
        machineController.machineData as CommonBingoMachineData;

    public override bool NeedPlayAnticipationEffect() =>
        mCommonBingoMachineData?.CheckPlayLargeBingo() == true || base.NeedPlayAnticipationEffect();
}
