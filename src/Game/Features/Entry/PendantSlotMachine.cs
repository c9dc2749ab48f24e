using System.Numerics;
using Engine.Animation;
using Engine.Graphics;
using Engine.Layout;
using Game.Dialogs;

namespace Game.Features.Entry;

/// <summary>
/// The list of pendants right of the reels. A new level may add to it. Where the machine has figures of its own there,
/// such as its jackpots, the pendants move into a tray under the top bar, which a handle in the bar brings out.
/// </summary>
public sealed class PendantSlotMachine : PendantSlot
{
    /// <summary>Sent by a pendant that has something to show: it comes out of the tray.</summary>
    public const string ComeOutMsg = "PendantComesOut";

    const float GreetingSeconds = 3, OpenSeconds = 8, FadeSeconds = 0.25f;

    /// <summary>The tray keeps between the task on the left and the winners' tips on the right.</summary>
    const float TrayRoom = 704, TrayScale = 0.88f;

    /// <summary>When to look for figures: as soon as the list is laid out, and when late ones have come.</summary>
    static readonly float[] Looks = [0.1f, 3];

    /// <summary>Balls fall on a bingo card as the player spins: the machine is looked at again and again.</summary>
    const float NextLook = 3;

    [Child("ScrollView/Viewport/Content")] Node parent = null!;
    [Child("ScrollView")] Node _list = null!;

    Node? _tray;
    bool _folded;
    int _shown;

    /// <summary>Seconds until the open tray folds by itself.</summary>
    float _stay;

    Node Handle => Node.Parent!.Find("TopBar/BtnFold")!;

    protected override string SlotType => "PendantMachine";

    protected override void Created()
    {
        base.Created();
        Listen("LevelUpMag", TestCreatePendant);
        Listen(ComeOutMsg, () =>
        {
            if (_tray != null) Fold(false, OpenSeconds);
        });
        Node.Parent!.OnTap("TopBar/BtnFold", () => Fold(!_folded, OpenSeconds));
        LookAgain();
    }

    /// <summary>A pendant may hide and show itself, as that of a booster does: an empty tray has no handle.</summary>
    bool HasTray => _tray != null && pendantItemList.Exists(static item => !item.Destroyed && item.Node.ActiveSelf);

    int ShownCount => parent.Children.Count(static pendant => pendant.ActiveSelf);

    protected override void Update()
    {
        base.Update();
        if (_tray != null ? Handle.ActiveSelf != HasTray : _shown != ShownCount) Place();
        // Nobody sees it under a dialog.
        if (_tray == null || _folded || DialogManager.Instance.Showing.Count > 0) return;
        _stay -= Clock.Step;
        if (_stay <= 0) Fold(true);
    }

    protected override void Place()
    {
        Put(_tray ?? parent);
        (_tray ?? _list).ActiveSelf = _tray == null ? pendantItemList.Count > 0 : HasTray;
        Handle.ActiveSelf = HasTray;
        if (_tray == null)
        {
            _shown = ShownCount;
            foreach (var seconds in Looks) this.After(seconds, () => MakeWay(Node.Parent!));
        }
        else
        {
            _tray.RebuildLayout();
            _tray.Scale = new(MathF.Min(TrayScale, TrayRoom / _tray.Size.X));
        }
    }

    void LookAgain() => this.After(NextLook, () =>
    {
        if (_tray != null) return;
        MakeWay(Node.Parent!.Find("Machine")!);
        LookAgain();
    });

    /// <param name="place">Of the figures.</param>
    void MakeWay(Node place)
    {
        if (!_list.ActiveSelf || !CoversFigures(place)) return;
        (_tray, _list.ActiveSelf) = (Node.Parent!.Find("EventsTray")!, false);
        Place();
        Fold(false, GreetingSeconds);
    }

    void Fold(bool folded, float stay = 0)
    {
        (_folded, _stay) = (folded, stay);
        Handle.Find("Icon")!.Rotation = folded ? -90 : 90;
        var group = _tray!.GetOrAdd<Group>();
        group.Touch = !folded;
        Tween.To(() => group.Alpha, folded ? 0 : 1, FadeSeconds, alpha => group.Alpha = alpha, owner: this);
    }

    bool CoversFigures(Node place) => place.GetAllBelow<Label>(hidden: false).Exists(label =>
        !label.Node.IsUnder(Node) && label.Text != "" && parent.Children.Any(pendant =>
            pendant.ActiveSelf && (Covers(pendant, label.Node) || label.Node.Contains(pendant.WorldPosition))));

    /// <summary>A pendant is narrower than an amount, and may lie on its end alone.</summary>
    static bool Covers(Node pendant, Node figure)
    {
        var quarter = new Vector2(figure.Size.X * figure.WorldScale.X / 4, 0);
        var middle = figure.WorldPosition;
        return pendant.Contains(middle) || pendant.Contains(middle + quarter) || pendant.Contains(middle - quarter);
    }
}
