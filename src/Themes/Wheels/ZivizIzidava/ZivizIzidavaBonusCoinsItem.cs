namespace Themes.Wheels.ZivizIzidava;

/// <summary>The door with the coin prize, which tells its bounds.</summary>
public class ZivizIzidavaBonusCoinsItem : ZivizIzidavaBonusItem
{
    public override void InitUI(MachineData data, int f, int m)
    {
        Write("Down", Utilities.AbbreviateNumber(data.BonusCoins(f)));
        Write("Up", Utilities.AbbreviateNumber(data.BonusCoins(m)));
    }
}
