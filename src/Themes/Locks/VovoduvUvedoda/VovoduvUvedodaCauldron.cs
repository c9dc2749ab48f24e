namespace Themes.Locks.VovoduvUvedoda;

/// <summary>The meter and its pot. It plays "Hit" for a flame, "Play" as it boils over, and "Nm".</summary>
public sealed class VovoduvUvedodaCauldron : PlayAnimatorMono
{
    [Child("Track/Full")] ImageFillAmountSmooth mBonusImage = null!;
    [Child("Count")] Label count = null!;
    [Child("Pot/Text")] Label mBonusText = null!;

    public static string Write(double pot) => $"${Utilities.ThousandSeparatorNumber((long)pot)}";

    public void Show(int flames, double pot)
    {
        const int whole = VovoduvUvedodaMachineData.mMaxBonusCount;
        (count.Text, mBonusText.Text) = ($"{flames} / {whole}", Write(pot));
        mBonusImage.SetValueSmooth((float)flames / whole);
    }
}
