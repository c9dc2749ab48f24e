/*
 * Leads from the slot screen into the event through the manager's Enter, and shares its ReadyRoll
 * preference with SnakeLadderGameReadyRollDialog.
 */
using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>Snakes and ladders beside the reels.</summary>
public sealed class SlotSnakeLadderGameButton : SlotIndieGameButton
{
    public SlotSnakeLadderGameButton() => preference = SnakeLadderGameManager.ReadyRoll;

    public override IndieGameBase GetGameManagerInstance() => Temple;
    public override void OnButtonClick() => Temple.Enter();
}
