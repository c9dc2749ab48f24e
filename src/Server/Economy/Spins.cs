/*
 * Checks a reported spin, moves its coins and, if it was paid for, turns its cost into experience
 * and levels. Book refuses bad numbers before it changes anything; a free spin returns once its
 * win is booked, without experience. AddExperience then raises the same player and writes the
 * level-ups into the reply.
 */
using Game.Slots.Data;
using Server.Features;
using Server.Requests;

namespace Server.Economy;

/// <summary>
/// Books a spin. The reels are drawn on the client; bet, experience, level-ups and shared jackpots are decided here.
/// </summary>
internal static class Spins
{
    public static Spin Book(Call call)
    {
        var player = call.Player;
        var free = call.Flag("freeRun");
        var (bet, win) = (call.Number("bet"), call.Number("number"));
        if (bet is < 1 or > BetConfig.Most || win < 0) throw new Refusal("Bad spin");
        if (!free && bet > player.Coins) throw new Refusal("Not enough coins");
        EarnedBets.Settle(call);

        var spin = Spin.Reported(call, free ? 0 : call.Number("bet"));
        player.Coins += spin.Win - spin.Cost;
        if (free) return spin;

        call.Player.Group["spinCount"] = call.Group("spinCount") + 1;
        call.World.Jackpots.Play(call, spin);
        var faster = DictionaryUtil.GetDoubleByKey(Buffs.Extra(call, "LevelUpFaster"), "Multiplier", 1);
        // Both boosts multiply: a cost of 1,000 with a Multiplier of 1.5 and DoubleXp running
        // gives 3,000 experience.
        AddExperience(call, spin.Cost * faster * (Buffs.Runs(call, "DoubleXp") ? 2.0 : 1.0));
        return spin;
    }

    private static void AddExperience(Call call, double exp)
    {
        var (player, levels) = (call.Player, call.World.Levels);
        player.Exp += exp;
        var (from, bonus, blast, celebrate) = (player.Level, 0L, Buffs.Runs(call, "LevelBlast"), false);
        // One spin can raise several levels, and the rest stays in Exp: where two levels need 100
        // and 150, 270 points pass both and leave 20.
        while (player.Exp >= levels.Exp(player.Level))
        {
            player.Exp -= levels.Exp(player.Level);
            bonus += levels.Award(player.Level) * (blast ? GiftFactors.LevelBlast(player.Level) : 1);
            // Tests the level being left, so it must come before the increment.
            celebrate |= blast && player.Level % 10 == 0;
            player.Level++;
            celebrate |= Levels.IsCelebrated(player.Level);
        }
        if (bonus == 0) return;
        // The client takes the bonus off again until it has shown the level-up.
        player.Coins += bonus;
        call.Reply["lvUp"] = true;
        call.Reply["lvUpBonus"] = bonus;
        call.Reply["lvUps"] = (long)(player.Level - from);
        VipPoints.EarnAsLifted(call, call.World.Vip.PointsForLevelUp * (player.Level - from));
        call.SendLevelData(celebrate);
    }
}
