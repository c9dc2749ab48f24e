namespace Themes.Progress.VevedirerAririror;

/// <summary>Frames the one cell on which an idol wins its jackpot.</summary>
public sealed class VevedirerAririrorIdolMark : ReelMarks
{
    public VevedirerAririrorIdolMark() =>
        Made.Add(() => Show(VevedirerAririrorMachineData.JackpotReel, VevedirerAririrorMachineData.JackpotRow, true));
}
