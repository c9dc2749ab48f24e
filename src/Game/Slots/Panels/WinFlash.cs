using System.Numerics;
using Engine.Animation;
using Engine.Graphics;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>
/// A spin's win over the reels, for a moment, where it covers no winning cell. Wins below the bet, and those that have
/// a dialog, do without.
/// </summary>
public class WinFlash : Component
{
    const float Height = 108, Letter = 70, AboveReels = 62;
    static readonly float[] Sizes = [1, 0.82f, 0.66f];

    /// <summary>Seconds that counting takes.</summary>
    public float duration = 1;

    // The next spin may come before it has counted up; WIN goes to the end then, too.
    protected override void Created() =>
        Listen(SlotControllerConstants.OnSpinStart, () => Node.GetBelow<IncreaseText>()?.Completed());

    protected override void Shown()
    {
        var machine = Node.Parent?.GetBelow<MachineController>();
        var state = machine?.machineGameState;
        var win = (long)(state?.onceSpinWinCoins ?? 0);
        var worth = state != null && win >= state.currentBetNumber && !machine!.ShowWin();
        MonoFun.PlayAnimation(Get<Animator>(), worth ? "in" : "gone");
        if (!worth || Node.GetBelow<IncreaseText>() is not { } number) return;
        if (Node.Find("Place") is { } place) Put(place, machine!.reelsAnimation.awardElements, win);
        number.SetTo(0, 0);
        number.SetTo(win, duration);
        Node.GetBelow<Particles>()?.Play();
    }

    /// <summary>As large and as near the middle as there is room; with none, on a plate above the reels.</summary>
    void Put(Node place, List<BaseSymbolElement> winners, long win)
    {
        var text = Utilities.ThousandSeparatorNumber(win);
        var size = new Vector2(text.Sum(letter => letter == ',' ? Letter * 0.4f : Letter) + 36, Height);
        var middle = Node.Corner + Node.Size / 2;
        var cells = winners.ConvertAll(cell =>
            (At: Node.ToLocal(cell.Node.ToWorld(cell.Node.Corner + cell.Node.Size / 2)) - middle, cell.Node.Size));
        var room = Sizes
            .SelectMany(scale => Spots(size * scale).Select(at => (At: at, Scale: scale)))
            .FirstOrDefault(spot => !cells.Exists(cell =>
                Overlap(spot.At - cell.At, (size * spot.Scale + cell.Size) / 2)));
        var found = room.Scale > 0;
        place.AnchoredPosition = found ? room.At : new(0, Node.Size.Y / 2 + AboveReels);
        place.Scale = new(found ? room.Scale : 0.8f);
        if (place.Find("Shade") is { } shade) shade.Size = new(size.X - 20, shade.Size.Y);
        if (place.Find("Plate") is not { } plate) return;
        plate.ActiveSelf = !found;
        plate.Size = new(size.X + 70, plate.Size.Y);

        static bool Overlap(Vector2 apart, Vector2 reach) =>
            MathF.Abs(apart.X) < reach.X && MathF.Abs(apart.Y) < reach.Y;
    }

    /// <summary>Places at which something of a size lies within the reels, from the middle outwards.</summary>
    IEnumerable<Vector2> Spots(Vector2 size)
    {
        const int steps = 12;
        var play = (Node.Size - size) / 2;
        if (play.X < 0 || play.Y < 0) return [];
        var parts = Enumerable.Range(-steps, 2 * steps + 1).Select(step => (float)step / steps).ToList();
        return parts.SelectMany(y => parts.Select(x => play * new Vector2(x, -y))).OrderBy(at => at.LengthSquared());
    }
}
