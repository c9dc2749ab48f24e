/*
 * Plays a level 12 newcomer through several starts of the game to watch the tip that presents the
 * album. One test gathers the tip's text over four machine visits and expects a single showing;
 * the other counts how often the open tip is seen with no dialog on screen. Both look up
 * NewAlbumTip nodes under the stage root, hidden ones included, and read their flags.
 */
using Engine.Graphics;
using Events.Album;
using Game.Slots.Runtime;

namespace Events.Tests.Album;

/// <summary>A newcomer who hasn't opened the album yet goes from machine to machine.</summary>
public sealed class AlbumTipTests
{
    [Fact]
    public void The_album_announces_itself_once_a_day_and_by_its_name()
    {
        PlayedGame.Run(Seat.Newcomer with { Level = 12, Events = ["BrixaCardGame"] }, static game =>
        {
            List<string> told = [];
            foreach (var machine in (string[])["OrchardRiot", "SugarVolcano", "CloverKettle", "OrchardRiot"])
            {
                game.Enter(machine);
                var tip = game.Stage.Root.GetAllBelow<NewAlbumTip>(hidden: true)
                    .Find(static tip => tip.Node.Path.Contains("SlotBrixaCardButton"))!;
                // A tip that is still opening counts too, so its text is taken as soon as it
                // starts to show.
                if (game.Within(4, () => tip.isOpening || tip.open))
                    told.Add(tip.Node.GetBelow<Label>(hidden: true)!.Text);
                // Five short visits a day are as many runs.
                game.Restart(days: 0.05);
            }
            var text = Assert.Single(told);
            Assert.Contains("ALBUM", text);
        });
    }

    /// <summary>It used to come and go under the daily bonus.</summary>
    [Fact]
    public void The_lobbys_tip_about_a_new_album_can_be_read() => PlayedGame.Run(
        Seat.Newcomer with { Level = 12, Greeted = true, Events = ["BrixaCardGame"] }, static game =>
    {
        game.CloseDialogs();
        game.Restart(days: 1);
        var read = 0;
        game.Within(25, () =>
        {
            if (game.Dialogs.Count == 0
                && game.Stage.Root.GetAllBelow<NewAlbumTip>(hidden: true).Exists(static tip => tip.open))
                read++;
            game.Answer();
            // Returning false keeps the polling going for the whole 25, so read counts polls and
            // doesn't stop at the first sight.
            return false;
        });
        Assert.InRange(read, 120, 400);
    });
}
