using Desktop;
using Engine.Graphics;
using Engine.Input;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Dev.Bench;

/// <summary>
/// The whole game with all events running: the longest frame while the lobby scrolls past all its cards, and a frame of
/// the busiest machine with its event buttons.
/// </summary>
public sealed class FullBench : IBenchmark
{
    public string Name => "full";

    public IEnumerable<(string Name, double Value)> Run()
    {
        using var game = new PlayedGame(Seat.Seasoned with { AllEvents = true });
        yield return ("full.lobby.longest.ms", Scroll(game));

        using var screen = VirtualScreen.Ensure();
        using var host = new Host("Bench", hidden: true);
        game.Enter(Busiest(game));
        game.Spin(5);
        game.StartSpin();
        game.Until(() => game.Machine.machineController.State == GameState.RUNNING);
        // Without an answer the reels run on.
        game.Machine.spinConnecting = true;
        foreach (var value in new FrameMeter(host, game.Stage).Run(Name)) yield return value;
    }

    /// <summary>The machine that draws the most quads.</summary>
    static string Busiest(PlayedGame game)
    {
        var painter = new Painter(new NoTarget());
        return DataConfigManager.GetInstance().slotMachineConfigs.ToList().MaxBy(machine =>
        {
            game.Enter(machine.name);
            SceneRenderer.Of(game.Stage).Draw(painter);
            game.GoToLobby();
            return painter.Quads;
        })!.name;
    }

    /// <summary>
    /// In this thread's own work, and in real time, so that the cards are painted meanwhile as they are for a player.
    /// </summary>
    static double Scroll(PlayedGame game)
    {
        var painter = new Painter(new NoTarget()) { Patient = true };
        for (var i = 0; i < 120; i++) Frame();
        var longest = 0.0;
        for (var frame = 0; frame < 2000 && game.Shows("BtnNext"); frame++)
        {
            if (frame % 45 == 0) game.Input.Click("BtnNext");
            longest = Math.Max(longest, Frame());
        }
        return longest;

        double Frame()
        {
            Thread.Sleep(12);
            var start = OwnTime.Now();
            game.Step();
            SceneRenderer.Of(game.Stage).Draw(painter);
            return (OwnTime.Now() - start) / 1e6;
        }
    }
}
