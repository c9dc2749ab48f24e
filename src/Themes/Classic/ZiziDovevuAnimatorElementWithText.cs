namespace Themes.Classic;

/// <summary>A cell of a small machine: its banknotes are worth multiples of the player's bet.</summary>
public class ZiziDovevuAnimatorElementWithText : CoinValueElement
{
    protected override double Value(MachineData data) => base.Value(data) * UserProfile.Instance.currentBetNumber;
}
