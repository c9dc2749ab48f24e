using System.Numerics;

namespace Events.Missions.Pass;

/// <summary>The window's one tip. It goes to whatever it explains, so that no list cuts it off.</summary>
public sealed class MissionPassLvAwardTipPanel : CommonAniTipPanel
{
    Node? _at;
    Vector2 _place;

    /// <summary>A second tap on the same thing closes it.</summary>
    /// <param name="below">What stands above it has to stay readable.</param>
    public static void ShowAt(Node thing, string text, bool below = false)
    {
        var tip = thing.Window().Get<MissionPassLvAwardTipPanel>("Tip")!;
        if (tip.isOpening && tip._at == thing)
        {
            tip.CloseIfRead();
            return;
        }
        (tip._at, tip._place) = (thing, thing.WorldPosition);
        tip.Node.Write("Text", text);
        tip.Node.WorldPosition = thing.WorldPosition;
        var (at, room) = (tip.Node.LocalPosition, (tip.Node.Parent!.Size - tip.Node.Size) / 2);
        var away = Math.Min(thing.Size.Y / 2, 70) + tip.Node.Size.Y / 2 + 4;
        tip.Node.LocalPosition = new(Math.Clamp(at.X, -room.X, room.X), at.Y + (below || at.Y + away > room.Y ? -away : away));
        tip.OpenTipPanel();
    }

    /// <summary>It goes when that is scrolled or switched away: its place is soon another thing's.</summary>
    protected override void Update()
    {
        if (isOpening && !(_at.Living() is { Active: true } thing
            && Vector2.Distance(thing.WorldPosition, _place) < 30))
            CloseTipPanel();
    }
}
