using Engine.Graphics;
using Game.Slots.Runtime;
using Support;

namespace Themes.Tests;

/// <summary>What is bright on a machine goes out by degrees.</summary>
public sealed class MachineLightTests
{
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
            var light = new Light(game, () => shown.Active ? Group.AlphaOf(shown) : 0);
            for (var spins = 0; light.Most < 1 && spins < 12 && least > 0; spins++) game.SpinFor(least, most);
            if (least == 0) game.SpinUntil(() => light.Most == 1 && !shown.Active, 400);
            Assert.Equal(1, light.Most);
            Assert.InRange(light.Fall, 0, 0.4f);
        });

    [Fact]
    public void Winning_cells_go_out_by_degrees() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter();
        game.SpinFor(1, 4);
        var lit = game.Machine.machineController.Reels.SelectMany(static reel => reel.Elements)
            .Select(static cell => cell.AnimationGO).Where(static shown => shown is { Active: true }).ToList();
        Assert.NotEmpty(lit);
        var light = new Light(game, () => lit.Max(static shown =>
            shown is { Active: true } ? Group.AlphaOf(shown) : 0));
        game.Wait(0.1);
        game.StartSpin();
        game.Wait(0.5);
        Assert.Equal(1, light.Most);
        Assert.InRange(light.Fall, 0, 0.4f);
    });

    /// <summary>Watches how bright something is in each frame.</summary>
    sealed class Light
    {
        float _last;

        internal Light(PlayedGame game, Func<float> bright) => game.Stage.Settling += () =>
        {
            var now = bright();
            (Most, Fall, _last) = (Math.Max(Most, now), Math.Max(Fall, _last - now), now);
        };

        internal float Most { get; private set; }

        /// <summary>The greatest in one frame.</summary>
        internal float Fall { get; private set; }
    }
}
