using Engine.Animation;

namespace Themes.Links;

/// <summary>The nine symbols of a little machine, in its cell. It comes forward while it spins.</summary>
public sealed class VurodIvuZedoMiniMachine : Component
{
    const float RunTime = 1.15f, Flicker = 0.07f;
    const int Rows = 3;

    /// <summary>By symbol.</summary>
    public List<string> sprites = [];

    [Child("Case")] Animator body = null!;
    [Child("Case/Symbols")] Node symbols = null!;
    [Child("Case/Prize")] Node prize = null!;
    [Child("Case/Prize/Text")] Label text = null!;

    /// <param name="reels">What it stops on.</param>
    /// <param name="lines">The rows of the lines that win.</param>
    public void Play(List<List<int>> reels, List<PayLine> lines, string won, string palette)
    {
        body.Get<Image>()!.Palette = palette;
        var images = symbols.GetAllBelow<Image>();
        // It grows towards the middle of the grid.
        body.Node.Pivot = (Node.AnchorMin + Node.AnchorMax) / 2;
        body.Trigger("spin");
        AudioEntity.Instance.PlayEffect("SReelSpin");
        foreach (var (place, image) in images.Index())
        {
            var (reel, row) = (place / Rows, place % Rows);
            var stop = RunTime - 0.2f * (Rows - 1 - reel);
            // The strip of its own symbols passes by.
            for (var step = 0; step * Flicker < stop; step++)
            {
                var passing = reels[(reel + step / Rows) % Rows][(row + step) % Rows];
                this.After(step * Flicker, () => image.Picture = sprites[passing]);
            }
            this.After(stop, () => image.Picture = sprites[reels[reel][row]]);
            if (!lines.Exists(line => line.RowNumberAt(reel) == row))
                this.After(RunTime + 0.3, () => image.Colour = new(0.4f, 0.38f, 0.5f));
        }
        this.After(RunTime, () => AudioEntity.Instance.PlayEffect("SReelStop"));
        this.After(2.1, () =>
        {
            AudioEntity.Instance.PlayEffect("Respin_win");
            (prize.ActiveSelf, text.Text) = (true, won);
        });
    }
}
