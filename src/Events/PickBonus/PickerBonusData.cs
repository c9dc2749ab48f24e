/*
 * Parses the pushed text as a JSON list, keeps it in the singleton and tells listeners through the
 * bus. Text that isn't a list leaves the earlier pool in place.
 */
using Events.Contests;

namespace Events.PickBonus;

/// <summary>What the jackpots of the event pick game are worth in coins, as the server pushes it.</summary>
public sealed class PickerBonusData() : PushedText("pickerBonus", nameof(PickerBonusData), Take)
{
    public const string PickerBonusRefresh = "PickerBonusRefresh";

    PickerBonusSeverData? pickerBonusSeverData;

    public static PickerBonusData Instance => Singleton<PickerBonusData>.getInstance();

    /// <summary>
    /// Null until a first list has arrived.
    /// </summary>
    public PickerBonusSeverData? GetPickerBonusSeverData() => pickerBonusSeverData;

    static void Take(string text)
    {
        if (Json.Parse(text) is not List<object?> pool) return;
        // Stored before the message is sent, because listeners read it back from here.
        Instance.pickerBonusSeverData = new(pool);
        Stage.Current.Bus.Send(PickerBonusRefresh);
    }

    public sealed class PickerBonusSeverData(List<object?> prizePool)
    {
        /// <summary>
        /// An index outside the list gives 0.
        /// </summary>
        public long GetPool(int i) => Utilities.CastValueLong(prizePool.ElementAtOrDefault(i) ?? 0);
    }
}
