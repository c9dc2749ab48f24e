namespace Themes.Locks;

/// <summary>Any figure on the line reads as a win, so the drums open with blanks there.</summary>
public class NumberMachineController : MachineController
{
    public override int GetStartPosition(int IndexOfDisplay, int stripLenth)
    {
        var start = base.GetStartPosition(IndexOfDisplay, stripLenth);
        var line = start + machineData.machineSubConfig.GetReelLenth(IndexOfDisplay) / 2;
        return machineData.GenerateSymbolValue(IndexOfDisplay, line % stripLenth) < 0
            ? start : (start + 1) % stripLenth;
    }
}
