/*
 * Furnish puts this panel into each LobbyBuffPanel under the stage's root while the event is on.
 * The panel then shows the levels left, and a tap opens the target dialog.
 */
using Game.Lobby;

namespace Events.LevelClash;

/// <summary>Under the level's bar: the levels that are left, and the time for them.</summary>
public sealed class LevelClashBuffPanel : BuffPanel
{
    static LevelClashManager Clash => LevelClashManager.Instance;

    protected override DateTime Ends => Clash.IsDoing ? Clash.levelClash!.endDateTime : default;

    internal static void Furnish()
    {
        if (!Clash.IsDoing) return;
        // A slot that already holds the panel is passed over, so calling this again doesn't double
        // it.
        foreach (var slot in Stage.Current.Root.GetAllBelow<LobbyBuffPanel>())
            if (slot.Node.Find(nameof(LevelClashBuffPanel)) == null)
                slot.Add(Templates.Load(nameof(LevelClashBuffPanel))!);
    }

    protected override void Created()
    {
        base.Created();
        Node.OnTap("Animation", static () => LevelClashManager.Open(nameof(LevelClashTargetDialog)));
    }

    public override void OnStartBuff()
    {
        base.OnStartBuff();
        // With a target of 10, 9 reached gives "1 LEVEL LEFT" and 8 gives "2 LEVELS LEFT".
        var left = Clash.levelClash!.targetNum - Clash.levelClash.curNum;
        Node.Write("Animation/Text", $"{left} LEVEL{(left == 1 ? "" : "S")} LEFT");
    }
}
