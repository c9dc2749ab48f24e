/*
 * Deals 30 rounds of boards from a fixed seed and checks each for its layout, for endless loops
 * with super dice, and for the number of ordinary rolls it takes. Random, rules and the running
 * total of rolls are shared by all rounds, so a change in the order of random calls changes every
 * later board.
 */
using Server.Events.Snakes;
using Server.Features;

namespace Events.Tests.Snakes;

public sealed class SnakesBoardTests
{
    /// <summary>Played without boxes and helmets, which only help.</summary>
    [Fact]
    public void Dealt_boards_are_sound_and_an_hour_a_day_climbs_them_all() =>
        PlayedGame.Run(Seat.Seasoned with { Events = ["SnakeLadderGame"] }, static game =>
            game.Server.Setup.Change(game.Uid, static call =>
        {
            const int Rounds = 30, SpinsInFourHours = 2400;
            var (rules, random, rolls) = (FeatureTable.Get<SnakesEvent>().Rules(call), new Random(1), 0);
            foreach (var level in Enumerable.Repeat(rules.Levels, Rounds).SelectMany(static levels => levels))
            {
                var map = SnakesBoard.Deal(random, level);
                // A spot with an End is a snake or a ladder and takes up two sites, any other spot
                // one. No site may be used twice.
                var used = map.SelectMany(static spot => spot.End > 0 ? new[] { spot.Pos, spot.End } : [spot.Pos])
                    .ToList();
                Assert.Distinct(used);
                Assert.All(used, site => Assert.InRange(site, 2, level.Sites - 1));
                Assert.Equal(level.Snakes + level.Ladders, map.Count(static spot => spot.End > 0));
                // Sixes only, from a random site: a snake may lead back to a ladder already
                // climbed, and the piece would then go round for ever. Sixty rolls without
                // reaching the end count as such a circle.
                for (int site = random.Next(level.Sites), sixes = 0; site < level.Sites; sixes++)
                {
                    Assert.True(sixes < 60, "super dice run in a circle");
                    site = map.Find(spot => spot.Pos == site + 6 && spot.End > 0)?.End ?? site + 6;
                }
                for (var site = 0; site < level.Sites; rolls++)
                {
                    site += random.Next(1, 7);
                    site = map.Find(spot => spot.Pos == site && spot.End > 0)?.End ?? site;
                }
            }
            // The average number of rolls for one climb through all levels must not exceed the
            // dice that 2400 spins bring, at Earning.Spins for each.
            Assert.InRange(rolls / Rounds, 120, SpinsInFourHours / rules.Earning!.Spins);
        }));
}
