using Game.Slots.Data;

namespace Server.Features;

/// <summary>
/// What a machine still had to play when the game ended. The coins come together; each free run and each credit in them
/// has its own report under "wins", and counts as if it had come by itself.
/// </summary>
internal static class PlayedOut
{
    /// <summary>After the coins are booked.</summary>
    public static void Count(Call call)
    {
        var left = call.Number("number");
        foreach (var report in DictionaryUtil.GetListValue(call.Body, "wins")?.OfType<Dict>().ToList() ?? [])
            call.With(report, () =>
            {
                // Together they are no more than was booked.
                var won = report.ContainsKey("number") ? Math.Clamp(call.Number("number"), 0, left) : 0;
                left -= won;
                call.Body["number"] = won;
                call.Body["bet"] = Math.Clamp(call.Number("bet"), 1, BetConfig.Most);
                CountOne(call, call.Text("reason"));
            });
    }

    private static void CountOne(Call call, string reason)
    {
        if (reason == nameof(AddCoinType.spin))
        {
            var spin = Spin.Reported(call, 0) with { IsPlayedOut = true };
            FeatureTable.Each(call, feature => feature.OnSpin(call, spin));
        }
        else if (Spin.Apart(call, reason) != null)
        {
            FeatureTable.Each(call, feature => feature.OnDeal(call, reason));
        }
        call.World.Jackpots.NoteWon(call);
    }
}
