using System.Numerics;
using Engine.Animation;
using Engine.Graphics;
using Engine.Layout;
using Game.Dialogs;
using Game.Slots.Kit;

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

    /// <summary>A pendant's edge, which may touch a figure.</summary>
    const float Slack = 6;

    /// <summary>A bonus game brings figures of its own: the machine is looked at again and again.</summary>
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
        Node.Parent!.OnCalmTap("TopBar/BtnFold", () => Fold(!_folded, OpenSeconds));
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

    /// <summary>Lamps and the empty cells of a card are figures too: something will show there.</summary>
    bool CoversFigures(Node place)
    {
        var pendants = parent.Children.Where(static pendant => pendant.ActiveSelf)
            .Select(static pendant => OnStage(pendant, new(pendant.Corner, pendant.Size)).Grow(-Slack)).ToList();
        return place.GetAllBelow<Label>(hidden: false).Where(label => !label.Node.IsUnder(Node)).Select(Letters)
            .Concat(place.GetAllBelow<Lamp>(hidden: false)
                .Select(static lamp => OnStage(lamp.Node, new(lamp.Node.Corner, lamp.Node.Size))))
            .Any(figure => pendants.Exists(pendant => pendant.Meet(figure) is { Width: > 0, Height: > 0 }));
    }

    /// <summary>Where a text lies, or would. Around a short word there is a plate.</summary>
    static Area Letters(Label label)
    {
        var node = label.Node;
        var size = label.Text == "" ? node.Size : Vector2.Max(label.TextSize, node.Size / 2);
        var room = (node.Size - size) * new Vector2((int)label.Align, 2 - (int)label.VAlign) / 2;
        return OnStage(node, new(node.Corner + room, size));
    }

    static Area OnStage(Node node, Area own)
    {
        var corner = node.ToWorld(own.Corner);
        return new(corner, node.ToWorld(new(own.Right, own.Top)) - corner);
    }
}
