using System.Collections.Concurrent;
using System.Numerics;
using Game.Lobby;
using Game.Slots.Runtime;
using Support.Tours;

namespace Support.Wear;

/// <summary>
/// Opens every screen that taps can reach. Each control there is tapped in one of two equal games: when both go on
/// alike, the tap has made no difference, and a player would wonder.
/// </summary>
public sealed class Crawler
{
    /// <summary>
    /// Frames between two looks at both games, and how many looks a tap gets. A button has come back up by the first.
    /// </summary>
    const int Pause = 12, Looks = 8;

    /// <summary>After so many pauses a dialog has closed, and what it leads to shows.</summary>
    const int Closing = 20;

    /// <summary>Controls of one screen that share a game which nobody taps.</summary>
    const int Part = 8;

    /// <summary>Of rows that are alike, so many are tapped.</summary>
    const int Rows = 3;

    /// <summary>Game seconds that a tap's consequences get before the next one.</summary>
    const double Longest = 20;

    readonly Seat _seat;
    readonly Action<string> _tell;
    readonly ConcurrentDictionary<string, bool> _known = [], _screens = [];
    int _dead, _failed;

    Crawler(Seat seat, Action<string> tell) => (_seat, _tell) = (seat, tell);

    /// <summary>The taps that lead to a screen, and what is new there.</summary>
    sealed record Place(IReadOnlyList<Mark> Way, Mark[] New);

    /// <summary>A control by its path; of several with the same one, by its number.</summary>
    sealed record Mark(string Path, int Number)
    {
        public bool Closes => Path.EndsWith("/BtnClose", StringComparison.Ordinal);

        public override string ToString() =>
            Path.Replace("Kept/DialogCamera/DialogCanvas/Panel/", "") + (Number == 0 ? "" : $" ({Number + 1})");
    }

    /// <param name="tell">
    /// Hears of each control without a use, of each tap that breaks the game, and of buttons that do what the close
    /// button beside them does: their words may have promised more.
    /// </param>
    /// <returns>How many screens and controls there were, and how many of those are dead or break it.</returns>
    public static (int Screens, int Controls, int Dead, int Failed) Crawl(Seat seat, int jobs, int taps,
        Action<string> tell)
    {
        var crawler = new Crawler(seat, tell);
        var side = new ParallelOptions { MaxDegreeOfParallelism = jobs };
        List<Place> places;
        using (var game = crawler.Follow([]))
            places = [.. crawler.FindNew(game).Select(static part => new Place([], part))];
        for (; places.Count > 0 && taps > 0; taps--)
        {
            var found = new ConcurrentBag<Place>();
            Parallel.ForEach(places, side, place => crawler.Visit(place, found.Add));
            places = [.. found];
        }
        return (crawler._screens.Count, crawler._known.Count, crawler._dead, crawler._failed);
    }

    void Visit(Place place, Action<Place> found)
    {
        var still = Follow(place.Way);
        var (looks, at) = (new List<int>(), 0);
        PlayedGame? game = null;
        var closed = new Lazy<int?>(() => LookWithout(place.Way));
        foreach (var mark in place.New)
        {
            IReadOnlyList<Mark> way = [.. place.Way, mark];
            try
            {
                if (game == null) (game, at) = (Follow(place.Way), 0);
                if (Find(game, mark) is not { } node) continue;
                var (shown, words) = (game.Dialogs.Count, node.GetBelow<Label>(hidden: false)?.Text);
                // The first tap may have done what was about to happen by itself.
                if (!Differs(node) && !Differs(node))
                {
                    Interlocked.Increment(ref _dead);
                    _tell($"dead: {Describe(way, words)}");
                    continue;
                }
                game.Wait((Closing - at) * Pause / 60.0);
                if (game.Dialogs.Count < shown && !mark.Closes && Look(game) == closed.Value)
                    _tell($"only closes: {Describe(way, words)}");
                Rest(game);
                game.Errors.Check();
                foreach (var more in FindNew(game)) found(new(way, more));
            }
            catch (Exception e)
            {
                Interlocked.Increment(ref _failed);
                _tell($"broken: {string.Join(" > ", way)}\n  {(e is PlayException ? e.Message : e)}");
            }
            game?.Abandon();
            game = null;
        }
        game?.Abandon();
        still.Abandon();

        bool Differs(Node node)
        {
            Tap(game!, node);
            for (var end = at + Looks; at < end;)
            {
                game!.Wait(Pause / 60.0);
                while (looks.Count <= at)
                {
                    still.Wait(Pause / 60.0);
                    looks.Add(Look(still));
                }
                if (Look(game) != looks[at++]) return true;
            }
            return false;
        }
    }

    /// <summary>The screen after its close button was tapped; null when it has none.</summary>
    int? LookWithout(IReadOnlyList<Mark> way)
    {
        var game = Follow(way);
        var button = Offered(game).LastOrDefault(static one => one.Mark.Closes).Node;
        if (button != null) Tap(game, button);
        game.Wait(Closing * Pause / 60.0);
        int? look = button == null ? null : Look(game);
        game.Abandon();
        return look;
    }

    /// <summary>A new game after the same taps. It is equal to every other that came this way.</summary>
    PlayedGame Follow(IReadOnlyList<Mark> way)
    {
        var game = new PlayedGame(_seat);
        foreach (var mark in way)
        {
            if (Find(game, mark) is { } node) Tap(game, node);
            Rest(game);
        }
        return game;
    }

    static void Tap(PlayedGame game, Node node)
    {
        game.Reaches(node);
        game.Input.Press();
        game.Input.Release();
    }

    static void Rest(PlayedGame game)
    {
        var quiet = 0;
        game.Wait(0.5);
        game.Within(Longest, () => (quiet = IsBusy() ? 0 : quiet + 1) > 40);

        bool IsBusy() => LoadingDialog.IsLoading || Errands.Of(game.Stage).Open || !BetweenSpins.Now
            || game.Dialogs.Any(static dialog => dialog.MUIDisplayState != UIDisplayState.Normal);
    }

    static IEnumerable<(Mark Mark, Node Node)> Offered(PlayedGame game)
    {
        game.Stage.Enter();
        // Lists and fields to type in answer to more than taps.
        return game.Offered().Where(static node => node.Get<IDraggable>() is not { Draggable: true })
            .GroupBy(static node => node.Path)
            .SelectMany(static alike => alike.Select((node, number) => (new Mark(alike.Key, number), node)));
    }

    static Node? Find(PlayedGame game, Mark mark) => Offered(game).FirstOrDefault(one => one.Mark == mark).Node;

    /// <summary>The controls that no other way has led to yet, in parts that are tapped side by side.</summary>
    IEnumerable<Mark[]> FindNew(PlayedGame game)
    {
        List<Mark> found = [];
        foreach (var (mark, node) in Offered(game))
        {
            if (mark.Number >= Rows) continue;
            var screen = game.Dialogs.LastOrDefault(dialog => node.IsUnder(dialog.Node))?.Node.Name ?? game.Scene;
            _screens.TryAdd(screen, true);
            // The frame of all machines is the same.
            var path = SlotController.Current == null ? mark.Path : mark.Path.Replace(game.Scene, "Machine");
            // What a close button uncovers depends on what lies below.
            var below = mark.Closes ? string.Join(' ', game.Dialogs.Select(static dialog => dialog.Node.Name)) : "";
            if (_known.TryAdd($"{path} {mark.Number} {below}", true)) found.Add(mark);
        }
        return found.Chunk(Part);
    }

    /// <summary>All that can be seen, in one number.</summary>
    static int Look(PlayedGame game)
    {
        game.Stage.Enter();
        var look = new HashCode();
        look.Add((game.Opened, (game.Input.Selected?.Get<InputField>()).Exists()));
        foreach (var sight in Sight.Below(game.Stage.Root))
            foreach (var component in sight.Node.Components)
            {
                if (component is not Graphic { Running: true } graphic) continue;
                var (label, image) = (graphic as Label, graphic as Image);
                look.Add((sight.Node.Name, label?.Text, image?.Picture, image?.Style, image?.FillAmount));
                look.Add((Vector2.Round(sight.Node.ToWorld(default)), graphic.Colour, MathF.Round(sight.Alpha, 1)));
            }
        return look.ToHashCode();
    }

    static string Describe(IReadOnlyList<Mark> way, string? words) =>
        $"{way[^1]} \"{words}\"{string.Concat(way.SkipLast(1)
            .Select(static mark => $"\n  after {mark}"))}";
}
