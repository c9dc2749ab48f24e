using Engine.Graphics;
using Game.Slots.Runtime;

namespace Game.Slots.Respins;

/// <summary>
/// A cell's symbol and amount in the air. It shrinks on its way and is gone as it lands, but for its trail.
/// </summary>
public sealed class FlyingPrize : BezierObject
{
    [Child("Face")] Node face = null!;
    [Child("Face/Picture")] Image picture = null!;
    [Child("Face/Text")] Label text = null!;
    [Child("Trail")] Particles trail = null!;

    public void Show(BaseSymbolElement cell)
    {
        picture.Picture = cell.ReelContronller.elementConfigs.GetNormalSprite(cell.symbolValue)?.Picture ?? "";
        text.Text = cell.CoinsText?.Text ?? "";
    }

    public void Show(string face, string amount) => (picture.Picture, text.Text) = (face, amount);

    public override void UpdateAnimation(float way)
    {
        face.Scale = new(1 - 0.55f * way * way);
        base.UpdateAnimation(way);
    }

    protected override void OnLanded()
    {
        face.ActiveSelf = false;
        trail.Stop();
        base.OnLanded();
    }
}
