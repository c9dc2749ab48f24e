/*
 * Keeps the reel's position as a growing number of steps in _place, which Update advances while
 * running and StopAt eases to a whole step; Show turns it into pictures by remainder.
 */
using Engine.Animation;

namespace Events.Album.Spin;

/// <summary>A reel of the lucky spin. Its three pictures go round, and take the next symbol as they come in above.</summary>
public sealed class LuckyReel : Component
{
    const float Step = 150, Speed = 16;

    List<string> _strip = [];
    float _place;
    bool _running;

    public void Fill(List<string> pictures, int first)
    {
        _strip = pictures;
        // One whole strip ahead, so that the cell before the middle never gets a negative index:
        // symbol 0 of 5 starts at 5, with 4 beside it.
        Show(first + pictures.Count);
    }

    public void Start() => _running = true;

    public void StopAt(int symbol, double seconds)
    {
        _running = false;
        // Goes at least two steps further, then on to the symbol: from 7.3 to symbol 2 of 5 it
        // tries 10 and 11 and stops at 12.
        var to = MathF.Ceiling(_place + 2);
        while ((int)to % _strip.Count != symbol) to++;
        Tween.Run(_place, to, seconds, Show, ActionCurve.EaseOutBack, owner: this).Then(static () => AlbumViews.Sound("ReelStop3_1"));
    }

    protected override void Update()
    {
        if (_running) Show(_place + Speed * (float)Clock.Step);
    }

    void Show(float place)
    {
        _place = place;
        var middle = (int)MathF.Round(place);
        foreach (var (i, cell) in Node.Find("Strip")!.Children.Index())
        {
            var stop = middle + i - 1;
            cell.Paint("", _strip[stop % _strip.Count]);
            cell.LocalPosition = new(0, (stop - place) * Step);
        }
    }
}
