using System.Runtime.CompilerServices;

namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>
/// One of the small machines. It never wins the bonus itself: its group tells it when to show the wheel.
/// </summary>
public abstract class Vorodu4VireDizadSingleMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    const int LastReel = 2, Middle = 2;

    public abstract int GetMachineType();

    public override void CheckWinBonus() { }

    /// <summary>Draws a result, and answers its win in bets.</summary>
    public double Draw(bool bonus)
    {
        var (wheel, strips) = (itemManager.getOneSpecialValue(ItemManager.IS_BONUS), resultData.RandomStrips);
        do
        {
            if (bonus) SetBonusMiddlePosition(wheel);
            CreateData222();
        }
        while (!bonus && strips.GetResultValue(LastReel, Middle) == wheel);
        return awardProcess.lwb;
    }

    void SetBonusMiddlePosition(int wheel) =>
        middlePositions = [-1, -1, resultData.RandomStrips.GetRandomStrip(LastReel)!.GetIndex(wheel)];
}
