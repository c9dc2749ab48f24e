namespace Game.Slots.Data;

public static class CreditParameters
{
    /// <summary>Names the jackpots that a credit pays, so that their pools start anew. -1 is none.</summary>
    public static void AddJackpots(this Dict para, IEnumerable<int> levels)
    {
        if (levels.Where(static level => level >= 0).Distinct().ToList() is [_, ..] won) para["JackpotID"] = won;
    }
}
