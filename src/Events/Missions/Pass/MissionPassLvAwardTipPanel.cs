namespace Events.Missions.Pass;

/// <summary>The window's one tip. It goes to whatever it explains, so that no list cuts it off.</summary>
public sealed class MissionPassLvAwardTipPanel : CommonAniTipPanel
{
    Node? _at;

    /// <summary>A second tap on the same thing closes it.</summary>
    /// <param name="below">What stands above it has to stay readable.</param>
    public static void ShowAt(Node thing, string text, bool below = false)
    {
        var tip = thing.Window().Get<MissionPassLvAwardTipPanel>("Tip")!;
        if (tip.isOpening && tip._at == thing)
        {
            tip.CloseTipPanel();
            return;
        }
        tip._at = thing;
        tip.Node.Write("Text", text);
        tip.Node.WorldPosition = thing.WorldPosition;
        var (at, room) = (tip.Node.LocalPosition, (tip.Node.Parent!.Size - tip.Node.Size) / 2);
        var away = Math.Min(thing.Size.Y / 2, 70) + tip.Node.Size.Y / 2 + 4;
        tip.Node.LocalPosition = new(Math.Clamp(at.X, -room.X, room.X), at.Y + (below || at.Y + away > room.Y ? -away : away));
        tip.OpenTipPanel();
    }
}
