/*
 * Plays machines on the stage and checks how lights, signs, boards and cells appear and vanish.
 * Light samples a brightness whenever the stage settles and keeps the highest value and the
 * steepest drop, which the tests compare after spinning until the thing has been seen. Other tests
 * look at the rows of pay boards, the order of layers and the veil over the reels. A Light must be
 * made before the change it is to catch.
 */
using Engine.Graphics;
using Game.Slots.Kit;
using Game.Slots.Panels;
using Game.Slots.Runtime;
using Support;
using Themes.Wheels.Vorodu4VireDizad;

namespace Themes.Tests;

/// <summary>What is bright or large on a machine comes and goes by degrees.</summary>
public sealed class MachineLightTests
{
    /// <summary>
    /// The last two values bound the win that calls the herald. Two zeros mean that no size of win
    /// is asked for, and the test spins until the herald has come and gone.
    /// </summary>
    [Theory]
    [InlineData("VuzurevoVavoviri", "Frame/Roar", 20, 49)]
    [InlineData("VizivaViravoz", "Frame/Swarm", 0, 0)]
    [InlineData("DuvizerOzozuv", "Frame/Sparkle", 0, 0)]
    [InlineData("RodAzuzeZaviz", "Frame/Herald", 0, 0)]
    public void A_herald_leaves_by_degrees(string machine, string path, float least, float most) =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            game.Enter(machine);
            var shown = game.Machine.machineController.Node.GetAbove<SlotMiddlePanel>()!.Node.Find(path)!;
            // A hidden node counts as 0, so one that is switched off at full light shows as a drop
            // of 1 and fails the limit of 0.4. Going 1, 0.7, 0.4, 0 has 0.4 as its steepest drop
            // and passes.
            var light = new Light(game, () => shown.Active ? Group.AlphaOf(shown) : 0);
            // One win in the range may not be enough to see full light, so up to twelve are tried.
            for (var spins = 0; light.Most < 1 && spins < 12 && least > 0; spins++) game.SpinFor(least, most);
            if (least == 0) game.SpinUntil(() => light.Most == 1 && !shown.Active, 400);
            Assert.Equal(1, light.Most);
            Assert.InRange(light.Fall, 0, 0.4f);
        });

    [Theory]
    [InlineData("VizivaViravoz", "Frame/Count")]
    [InlineData("RodAzuzeZaviz", "Frame/Count")]
    [InlineData("ZodorUzora", "Frame/Marks")]
    [InlineData("ZodorUzora", "Board/BingoBallWinPanel")]
    [InlineData("DedodOrar", "Frame/Intro")]
    [InlineData("RizirozOzorIredAzor", "Frame/Storm")]
    [InlineData("DeruRadAvorAziv", "Pays")]
    [InlineData("DeruRadAvorAziv", "Run")]
    public void A_sign_leaves_by_degrees(string machine, string path) => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter(machine);
        var shown = game.Machine.machineController.Node.GetAbove<SlotMiddlePanel>()!.Node.Find(path)!;
        var light = new Light(game, () => shown.Active ? Group.AlphaOf(shown) : 0);
        // Waiting for full light and then for the node to be hidden makes sure that the whole fade
        // has been sampled.
        game.SpinUntil(() => light.Most == 1 && !shown.Active, 3000);
        Assert.Equal(1, light.Most);
        Assert.InRange(light.Fall, 0, 0.4f);
    });

    /// <summary>Three wilds pay more than the mixed kite, and are none.</summary>
    [Fact]
    public void The_board_of_kites_shows_all_three_and_lights_what_is_hit() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter("VivavuzOvor");
        var rows = game.Find("Kites/Rows").Children;
        Assert.All(rows, static row =>
            Assert.Equal(4, row.Find("Symbols")!.Children.Count(static symbol => symbol.ActiveSelf)));
        // Row 2 must light up within the limit of spins, which shows that hits reach the board.
        game.SpinUntil(() => rows[2].Get<Lamp>()!.Lit, 3000);
    });

    [Theory]
    [InlineData("RivarodIduzad")]
    [InlineData("RoraZuzaru")]
    public void A_board_of_pays_has_no_row_of_wilds_that_pay_more_with_each_mix(string machine) =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            game.Enter(machine);
            // Pictures with × are the multiplying wilds. A row may repeat one of them, but two
            // different ones would make it a mix.
            Assert.All(game.Find("Pays/Rows").Children, static row =>
                Assert.InRange(row.Find("Symbols")!.Children.Select(static symbol => symbol.Get<Image>()!.Picture)
                    .Where(static picture => picture.Contains('×')).Distinct().Count(), 0, 1));
        });

    [Fact]
    public void The_large_machine_takes_the_place_of_four_behind_the_dialog() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter("Vorodu4VireDizad");
        var large = ((Vorodu4VireDizadMachineController)game.Machine.machineController).mGameControllers[^1].Node;
        var (open, behind) = (0, -1);
        game.Stage.Settling += () =>
        {
            // Counts the settled frames in a row with the start dialog open, and falls back to 0
            // without it. The first count at which the large machine is active is kept in behind,
            // where -1 means not yet.
            open = game.Dialogs.Any(static dialog => dialog.Node.Name == "FreespinStartDialog") ? open + 1 : 0;
            if (behind < 0 && large.Active) behind = open;
        };
        game.SpinUntil(() => behind >= 0, 3000);
        // A swap with no dialog open gives 0 and fails, and so does one in the dialog's first 11
        // frames, when it would still be seen.
        Assert.InRange(behind, 12, 60);
    });

    [Fact]
    public void Lit_symbols_pass_below_the_lower_bar_when_the_view_moves() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter("DodoVezover");
        var view = game.Machine.machineController.Node.GetAbove<BonusMachineCameraAniMgr>()!;
        var bar = game.Find("BottomBar").Get<Canvas>()!;
        foreach (var way in (string[])["Up", "Down"])
        {
            view.PlayAnimation(way);
            game.Wait(0.4);
            // The bar has its own layer order while the view moves and must give it up by 1.1
            // seconds after the start.
            Assert.True(bar.Override);
            game.Wait(0.7);
            // Tips lie above it again.
            Assert.False(bar.Override);
        }
    });

    [Fact]
    public void Winning_cells_go_out_by_degrees() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter();
        game.SpinFor(1, 4);
        // The shown nodes are collected now, while the win is up, because the next spin takes them
        // away.
        var lit = game.Machine.machineController.Reels.SelectMany(static reel => reel.Elements)
            .Select(static cell => cell.AnimationGO).Where(static shown => shown is { Active: true }).ToList();
        Assert.NotEmpty(lit);
        // Takes the brightest cell still shown, and 0 when all are hidden, so cells that vanish
        // together at full light count as a drop of 1.
        var light = new Light(game, () => lit.Max(static shown =>
            shown is { Active: true } ? Group.AlphaOf(shown) : 0));
        // Lets some frames be sampled at full light before the spin begins; otherwise there would
        // be no height to fall from.
        game.Wait(0.1);
        game.StartSpin();
        game.Wait(0.5);
        Assert.Equal(1, light.Most);
        Assert.InRange(light.Fall, 0, 0.4f);
    });

    [Theory]
    [InlineData("DuvizerOzozuv")]
    [InlineData("ZazevovEredir")]
    public void Reels_that_show_no_win_at_another_bet_are_not_dark(string machine) =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            game.Enter(machine);
            game.SpinFor(1, 4);
            var veil = game.Machine.machineController.reelsAnimation.reelMask!;
            Assert.True(veil.Active);
            // A change of bet takes the win off the reels, so the veil that darkens the rest must
            // go with it.
            game.Click("BottomBar/BtnMore");
            Assert.False(veil.Active);
        });

    /// <summary>Watches how bright something is in each frame.</summary>
    sealed class Light
    {
        /// <summary>
        /// The brightness in the frame before; it starts at 0, so a first bright frame is a rise
        /// and not a drop.
        /// </summary>
        float _last;

        internal Light(PlayedGame game, Func<float> bright) => game.Stage.Settling += () =>
        {
            // The right side is worked out before anything is assigned, so the drop is measured
            // against the frame before. A rise gives a negative number, which Max ignores.
            var now = bright();
            (Most, Fall, _last) = (Math.Max(Most, now), Math.Max(Fall, _last - now), now);
        };

        internal float Most { get; private set; }

        /// <summary>The greatest in one frame.</summary>
        internal float Fall { get; private set; }
    }
}
