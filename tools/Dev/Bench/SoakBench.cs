/*
 * Measures the managed memory that outlives use: it takes the heap's size after a full collection,
 * goes through machines and events, takes it again and yields the growth. Play and Open share one
 * game and one painter, and each ends in the lobby, from where the next step starts.
 */
using Engine.Graphics;
using Game.Slots.Data;
using Game.Features;
using Game.Lobby.News;

namespace Dev.Bench;

/// <summary>
/// How much memory stays taken after every machine was entered and every event opened, and each was drawn.
/// </summary>
public sealed class SoakBench : IBenchmark
{
    public string Name => "soak";

    public IEnumerable<(string Name, double Value)> Run()
    {
        using var game = new PlayedGame(Seat.Seasoned with { AllEvents = true });
        var painter = new Painter(new NoTarget());
        // One machine goes first, so that what the lobby and a first machine load once is already
        // in the baseline and doesn't count as growth.
        Play("OrchardRiot");
        var before = Taken();
        foreach (var machine in DataConfigManager.GetInstance().slotMachineConfigs.ToList()) Play(machine.name);
        foreach (var news in EventListDataManager.Instance.GetValidQMEventList().ToList()) Open(news.doAction);
        foreach (var live in game.Server.Setup.Events.Select(LiveEvents.Find).OfType<IndieGameBase>())
            Open(() => live.OpenIndieGameMainPanelDialog());
        yield return ("soak.mb", (Taken() - before) / 1048576.0);

        void Play(string machine)
        {
            game.Enter(machine);
            SceneRenderer.Of(game.Stage).Draw(painter);
            game.GoToLobby();
            SceneRenderer.Of(game.Stage).Draw(painter);
        }

        void Open(Action open)
        {
            open();
            game.Wait(2);
            SceneRenderer.Of(game.Stage).Draw(painter);
            game.CloseDialogs();
            // An event may have led to another scene, so the way back depends on where the game
            // stands.
            if (game.Scene != "Lobby") game.GoToLobby();
        }
    }

    static long Taken() => GC.GetTotalMemory(forceFullCollection: true);
}
