using System.Diagnostics;
using Game.Account;
using Game.Slots.Runtime;

namespace Dev.Bench;

/// <summary>
/// A spin from its start until its reply has been read, with all events running: drawing it, the request, the server
/// with its disk, and every manager's share of the reply. The middle one of 200, in real time.
/// </summary>
public sealed class ReplyBench : IBenchmark
{
    const int Spins = 200;

    public string Name => "reply";

    public IEnumerable<(string Name, double Value)> Run()
    {
        using var game = new PlayedGame(Seat.Seasoned with { AllEvents = true });
        game.Enter();
        game.Spin(Spins);
        List<double> times = [];
        while (times.Count < Spins)
        {
            var watch = Stopwatch.StartNew();
            if (!SlotController.Current!.DoSpin()) throw game.Failure("The machine doesn't spin");
            game.Until(() => BalanceOutbox.Instance.Count > 0);
            game.Until(() => BalanceOutbox.Instance.Count == 0);
            times.Add(watch.Elapsed.TotalMilliseconds);
            game.FinishSpin();
        }
        times.Sort();
        yield return ("reply.ms", times[Spins / 2]);
    }
}
