using Engine.Animation;
using Engine.Graphics;

namespace Game.Slots.Respins;

/// <summary>How full the grid is; away while there is none.</summary>
public sealed class HeldCount : Component
{
    [Child("Plate")] Node plate = null!;
    [Child("Plate/Count")] Label count = null!;

    protected override void Created() => Listen<int, int>(LockIndepRepinController.HeldCellsMsg, (held, cells) =>
    {
        (plate.ActiveSelf, count.Text) = (cells > 0, $"{held} / {cells}");
        plate.Get<Animator>()?.Trigger("hit");
    });
}
