/*
 * Writes the ticket count, such as "x3", on creation and after each buff refresh; without a buff
 * it reads "x0".
 */
namespace Events.Raffle;

/// <summary>The tickets that the player holds.</summary>
public sealed class BrixaRaffleText : Component
{
    protected override void Created()
    {
        Listen(BuffDataManager.RefreshBuffMsg, SetBrixaRaffle);
        SetBrixaRaffle();
    }

    void SetBrixaRaffle() =>
        Get<Label>()!.Text = FormattableString.Invariant($"x{Registration.Raffle.Buff?.Count ?? 0}");
}
