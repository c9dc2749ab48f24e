namespace Game.Slots.Runtime;

/// <summary>Of a small machine in a dialog: no dialogs of its own.</summary>
public class DialogMachineAnimationProcess(MachineGameState machineGameState)
    : MachineAnimationProcessBase(machineGameState)
{
    public override void InitAnimationSequence()
    {
        animationAction.AppendAction(createAwardAnimationAction);
        animationAction.AppendAction(normalAnimationStartAction);
        animationAction.AppendAction(awardSymbolsAnimationAction);
        animationAction.AppendAction(normalAnimationEndAction);
    }
}
