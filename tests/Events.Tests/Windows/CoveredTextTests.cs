/*
 * Looks for things on screen that lie over what the player should read. The first test compares
 * heights of text and picture in world coordinates, the second has an onlooker count the frames in
 * which two coin counters show.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Graphics;
using Engine.Objects;
using Game.Dialogs;
using Game.UI.Displays;

namespace Events.Tests.Windows;

/// <summary>What a player reads isn't covered by what lies above it.</summary>
public sealed class CoveredTextTests
{
    [Fact]
    public void The_albums_rules_end_above_the_cards_in_their_corner()
    {
        using var game = new PlayedGame(Seat.Seasoned with { Events = ["BrixaCardGame"] });
        game.Do("OpenDialog", new() { ["DialogName"] = "BrixaCardsRulesDialog" });
        var panel = game.Meet("BrixaCardsRulesDialog").Node.Find("TablePanel")!;
        var hero = panel.Find("Hero")!;
        // Y grows upwards, so the corner plus the size gives the picture's upper edge.
        var top = hero.ToWorld(hero.Corner + hero.Size).Y;
        foreach (var page in panel.Find("Viewport/Content")!.Children)
        {
            var text = page.Children[0].Find("Text")!;
            // Text runs down from the top of its box, so its lower end is the upper edge less the
            // text's own height. An overlap of under 25 is allowed: with the picture's top at 300,
            // the text must end above 275.
            var lowest = text.ToWorld(text.Corner + text.Size - text.Get<Label>()!.TextSize).Y;
            Assert.True(lowest > top - 25, text.Get<Label>()!.Text);
        }
    }

    [Fact]
    public void A_dialog_with_a_counter_of_its_own_shows_no_second_one()
    {
        var counters = new Counters();
        using var game = new PlayedGame(new Seat
        {
            Level = 45, ByCalendar = true, Greeted = true, Onlooker = counters,
            Start = new(2030, 1, 28, 12, 0, 0, DateTimeKind.Utc),
        });
        game.CloseDialogs();
        game.GoToLobby();
        // Without this dialog a count of 0 would prove nothing.
        Assert.Contains("DailyBonusDialog", game.Met);
        // A few frames are let pass, but not a counter that stays.
        Assert.InRange(counters.Twice, 0, 30);
    }

    /// <summary>Counts the frames in which the lobby's counter lies above a dialog that has its own.</summary>
    sealed class Counters : IOnlooker
    {
        public int Twice { get; private set; }

        public void Meets(PlayedGame game, UIDialog dialog, bool wanted) { }

        public void Picture(PlayedGame game, string title) { }

        public void Sees(PlayedGame game)
        {
            // A counter is a second one only if it lies outside the top dialog and its own canvas
            // overrides the order. However many there are, a frame counts once.
            if (game.Dialogs is [.., var top] && top.Node.GetBelow<BalanceCoinsTransform>(hidden: false) != null
                && game.Stage.Root.GetAllBelow<BalanceCamera>(hidden: false).Exists(counter =>
                    !counter.Node.IsUnder(top.Node) && counter.Node.GetBelow<BalanceCoinsTransform>() != null
                        && counter.Node.Get<Canvas>() is { Override: true })) Twice++;
        }
    }
}
