/*
 * Plays the chosen stories on several threads and judges their sound together. Run puts the
 * stories in a queue, from which each worker takes the next until none is left. Hear gives every
 * story an Ear of its own and hands what it heard to the one Balance that all share. The summary
 * and the exit code come after all workers have ended.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace Support.Sounds;

/// <summary>./dev sounds --played: plays stories side by side and tells what they sound like.</summary>
public static class Listening
{
    public const string Usage = "--played [STORY...] [--log]";
    public const string Summary =
        "Plays stories and tells how loud music, tension and wins were in them, how much was foreign to the tunes under "
            + "it, and where two tunes sounded at once; --log also lists every sound: when, how long, and how loud it "
            + "was as it began.";

    /// <summary>
    /// Returns 0 when the balance finds no faults, otherwise 1.
    /// </summary>
    public static int Run(string[] args, IReadOnlyList<Story> all)
    {
        var options = new Arguments(args, "played!", "log!");
        var names = options.Words;
        // Names match the beginning of a story's name in any case; without names every story is
        // played.
        var left = new ConcurrentQueue<Story>(all.Where(story =>
            names.Count == 0 || names.Exists(name => story.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase))));
        if (left.IsEmpty) throw new UsageException("no story begins so");
        var balance = new Balance();
        // Three stories on eight processors get three workers. The query is lazy: the tasks start
        // when the next statement spreads it into an array, and going through it again would start
        // more.
        var players = Enumerable.Range(0, Math.Min(left.Count, Environment.ProcessorCount))
            .Select(_ => Task.Factory.StartNew(HearNext, TaskCreationOptions.LongRunning));
        Task.WaitAll([.. players]);
        // ToString and Faults read the figures without a lock, so they have to come after the
        // wait.
        Console.WriteLine(balance);
        var faults = balance.Faults();
        Console.WriteLine("\nIn all:");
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
        var (ear, watch) = (new Ear(), Stopwatch.StartNew());
        var text = new StringBuilder();
        // A story that throws gets a line in its report; what was heard until then still counts in
        // the balance, and the worker goes on.
        try
        {
            story.Run(seat => seat with { Ear = ear });
        }
        catch (Exception e)
        {
            text.AppendLine(CultureInfo.InvariantCulture, $"{story.Name} fails: {e.Message}");
        }
        foreach (var fault in balance.Add(story.Name, ear)) text.AppendLine(fault);
        if (logs)
        {
            foreach (var sound in ear.Sounds)
            {
                // Loudest moment of the first half second.
                var loud = ear.Loudness.Loudest(sound.From, sound.From + 0.5);
                text.Append(CultureInfo.InvariantCulture,
                    $"{story.Name} {sound.From,8:0.00} {sound.To - sound.From,6:0.00} {loud,6:0.0} {sound.Name}")
                    .AppendLine(sound.Tune ? " (tune)" : sound.Foreign > 0 ? $" ({sound.Foreign:0%} foreign)" : "");
            }
            foreach (var figure in balance.FiguresOf(story.Name)) text.AppendLine(figure);
        }
        text.Append(CultureInfo.InvariantCulture,
            $"heard {ear.Now:0} s of {story.Name} in {watch.Elapsed.TotalSeconds:0} s");
        // The report is written in one call, so that stories ending together don't mix their
        // lines.
        Console.WriteLine(text);
    }
}
