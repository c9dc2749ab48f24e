namespace Game.Slots.Panels;

/// <summary>Takes the call of the clip with which a dialog's wheel has come in.</summary>
public class WheelBonusStartRoll : Component
{
    public void StartRoll() => Stage.Bus.Send(WheelBonusDialog.WheelBonusStartRollMsg);
}
