using System.Collections.Concurrent;
using System.Globalization;

namespace Support.Sounds;

/// <summary>./dev sounds --played: plays stories side by side and tells what they sound like.</summary>
public static class Listening
{
    public const string Usage = "--played [STORY...] [--log]";
    public const string Summary =
        "Plays stories and tells how loud music, tension and wins were in them, and where two tunes sounded at once; "
            + "--log also lists every sound: when, how long, and how loud it was as it began.";

    public static int Run(string[] args, IReadOnlyList<Story> all)
    {
        var options = new Arguments(args, "played!", "log!");
        var names = options.Words;
        var left = new ConcurrentQueue<Story>(all.Where(story =>
            names.Count == 0 || names.Exists(name => story.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase))));
        if (left.IsEmpty) throw new UsageException("no story begins so");
        var balance = new Balance();
        var players = Enumerable.Range(0, Math.Min(left.Count, Environment.ProcessorCount))
            .Select(_ => Task.Factory.StartNew(HearNext, TaskCreationOptions.LongRunning));
        Task.WaitAll([.. players]);
        Console.WriteLine(balance);
        List<string> faults = [.. balance.Faults(), .. balance.Clashes.Select(clash => "two tunes: " + clash)];
        faults.ForEach(Console.WriteLine);
        Console.WriteLine($"sounds.faults: {faults.Count}");
        return faults.Count == 0 ? 0 : 1;

        void HearNext()
        {
            while (left.TryDequeue(out var story)) Hear(story, balance, options.Has("log"));
        }
    }

    static void Hear(Story story, Balance balance, bool logs)
    {
        var ear = new Ear();
        try
        {
            story.Run(seat => seat with { Ear = ear });
        }
        catch (Exception e)
        {
            Console.WriteLine($"{story.Name} fails: {e.Message}");
        }
        balance.Add(story.Name, ear);
        if (!logs) return;
        lock (balance)
            foreach (var sound in ear.Sounds)
            {
                var loud = ear.Loudness.Loudest(sound.From, sound.From + 0.5);
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                    $"{story.Name} {sound.From,8:0.00} {sound.To - sound.From,6:0.00} {loud,6:0.0} {sound.Name}")
                    + (sound.Tune ? " (tune)" : ""));
            }
    }
}
