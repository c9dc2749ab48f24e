namespace Support.Tours;

/// <summary>
/// Follows one story: inspects every screen that comes to rest, and draws those that are new or the story's own.
/// </summary>
sealed class Photographer(Tour tour, string story, Painter painter, PixelTarget target) : IOnlooker
{
    /// <summary>Pictures of one dialog in one story, unless the story asks for more.</summary>
    const int Most = 2;

    readonly Dictionary<string, int> _drawn = [];
    readonly Flicker _flicker = new(flaw => tour.Add(flaw, story));
    UIDialog? _last;

    public ContactSheets Sheets { get; } = new();

    public void Meets(PlayedGame game, UIDialog dialog, bool wanted)
    {
        if (dialog == _last) return;
        var screen = Blueprint.Of(dialog.Node)?.Name ?? dialog.Node.Name;
        // One that is on its way out already shows nothing of its own.
        var resting = dialog.Exists() && dialog.MUIDisplayState == UIDisplayState.Normal;
        var first = resting ? tour.Inspect(dialog.Node, story) : tour.See(screen);
        var own = screen.StartsWith(story, StringComparison.OrdinalIgnoreCase);
        if (!resting || _drawn.GetValueOrDefault(screen) >= (wanted ? Most : first || own ? 1 : 0)) return;
        (_drawn[screen], _last) = (_drawn.GetValueOrDefault(screen) + 1, dialog);
        Draw(game, screen);
    }

    public void Sees(PlayedGame game) => _flicker.Look(game.Stage, game.Tapped);

    public void Picture(PlayedGame game, string title)
    {
        if ((game.Dialogs is [.., var top] ? top.Node : Scenes.Of(game.Stage).Current) is { } screen)
            tour.Inspect(screen, story);
        Draw(game, title);
    }

    void Draw(PlayedGame game, string title)
    {
        if (tour.Folder == "") return;
        SceneRenderer.Of(game.Stage).Draw(painter);
        Sheets.Add(title, target);
        if (!tour.Full) return;
        var folder = Directory.CreateDirectory(Path.Combine(tour.Folder, story)).FullName;
        target.SavePng(Path.Combine(folder,
            $"{Sheets.Count:00}-{string.Concat(title.Select(c => char.IsLetterOrDigit(c) ? c : '-'))}.png"));
    }
}
