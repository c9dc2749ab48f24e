using Engine.Animation;
using Engine.Graphics;

namespace Game.Features.Entry;

/// <summary>
/// The list of pendants right of the reels. A new level may add to it. Where the machine has figures of its own there,
/// such as its jackpots, the list shows itself and then fades, and a handle brings it back.
/// </summary>
public sealed class PendantSlotMachine : PendantSlot
{
    const float GreetingSeconds = 3, FadeSeconds = 0.25f;

    [Child("ScrollView/Viewport/Content")] Node parent = null!;
    [Child("ScrollView")] Node _list = null!;

    bool _folded;

    protected override string SlotType => "PendantMachine";

    protected override void Created()
    {
        base.Created();
        Listen("LevelUpMag", TestCreatePendant);
        Node.OnTap("BtnFold", () => Fold(!_folded));
    }

    protected override void Place()
    {
        Put(parent);
        _list.ActiveSelf = pendantItemList.Count > 0;
        this.After(GreetingSeconds, () =>
        {
            if (_list.ActiveSelf && !_folded && CoversFigures()) Fold(true);
        });
    }

    void Fold(bool folded)
    {
        _folded = folded;
        Node.Switch("BtnFold", true);
        MonoFun.FindImageAndSetTexture(Node, "BtnFold/Icon", folded ? "icons/back" : "icons/next");
        var group = _list.GetOrAdd<Group>();
        group.Touch = !folded;
        Tween.To(() => group.Alpha, folded ? 0 : 1, FadeSeconds, alpha => group.Alpha = alpha, owner: this);
    }

    bool CoversFigures() => Node.Parent!.GetAllBelow<Label>(hidden: false).Exists(label =>
        !label.Node.IsUnder(Node) && label.Text != "" && parent.Children.Any(pendant =>
            pendant.Contains(label.Node.WorldPosition) || label.Node.Contains(pendant.WorldPosition)));
}
