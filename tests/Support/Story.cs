using System.Reflection;

namespace Support;

/// <summary>
/// What a player does with one machine, event or corner of the game. A test plays it to see that it works; the tour
/// plays it to draw every dialog that it meets and every <see cref="PlayedGame.Picture"/> that it asks for.
/// </summary>
public abstract class Story
{
    /// <summary>What the tour calls it: "Bingo" for BingoStory.</summary>
    public virtual string Name =>
        GetType().Name.EndsWith("Story", StringComparison.Ordinal) ? GetType().Name[..^5] : GetType().Name;

    protected virtual Seat Seat => Seat.Seasoned;

    /// <summary>
    /// The dialogs that the play doesn't meet. They are opened and left one by one, in a game of their own.
    /// </summary>
    protected virtual IEnumerable<Opening> Dialogs => [];

    /// <summary>Begins in the lobby, with no dialog open.</summary>
    protected abstract void Play(PlayedGame game);

    /// <summary>The stories of all test projects, which the caller must refer to.</summary>
    public static List<Story> All()
    {
        var classes = new[] { "Game.Tests", "Themes.Tests",
            "Events.Tests" }.SelectMany(name => Assembly.Load(name).GetTypes())
            .Where(type => type is { IsAbstract: false, IsNested: false } && type.GetConstructor([]) != null).ToList();
        return [.. Each<Story>(), .. Each<IStories>().SelectMany(stories => stories.All())];

        IEnumerable<T> Each<T>() =>
            classes.Where(typeof(T).IsAssignableFrom).Select(type => (T)Activator.CreateInstance(type)!);
    }

    /// <param name="change">Of the story's own seat.</param>
    /// <param name="opens">Also shows the <see cref="Dialogs"/>.</param>
    // A copy plays it: what a story notes in its fields, such as the whole game, would live as long as the list of all.
    public void Run(Func<Seat, Seat>? change = null, bool opens = true) =>
        ((Story)MemberwiseClone()).RunOnce(change, opens);

    void RunOnce(Func<Seat, Seat>? change, bool opens)
    {
        var seat = change?.Invoke(Seat) ?? Seat;
        PlayedGame.Run(seat, Play);
        if (!opens || Dialogs.ToList() is not [_, ..] openings) return;
        PlayedGame.Run(seat, game => openings.ForEach(opening => opening.Show(game)));
    }
}
