using Game.Slots.Data;

namespace Game.Bonuses;

/// <summary>
/// Prizes that the game draws itself, and that the server hears of when they are paid. Until then the draw comes out
/// the same: so nobody gets another prize by closing the game on a poor one.
/// </summary>
public static class PrizeDraw
{
    /// <param name="prize">Its name in the store.</param>
    public static void Make(string prize, Action draw)
    {
        var (services, key) = (SlotServices.Current, Key(prize));
        var chance = services.Random;
        if (!SharedPrefs.HasKey(key))
        {
            SharedPrefs.SetLong(key, chance.NextInt64());
            SharedPrefs.Save();
        }
        services.Random = new SlotRandom((ulong)SharedPrefs.GetLong(key));
        try
        {
            draw();
        }
        finally
        {
            services.Random = chance;
        }
    }

    /// <summary>One was drawn and isn't paid yet.</summary>
    public static bool Waits(string prize) => SharedPrefs.HasKey(Key(prize));

    /// <summary>The next one is another.</summary>
    public static void Paid(string prize)
    {
        SharedPrefs.DeleteKey(Key(prize));
        SharedPrefs.Save();
    }

    static string Key(string prize) => "draw " + prize;
}
