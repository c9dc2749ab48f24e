/*
 * Announces added spins after the awards and picks the sound of a landing drum by its last symbol;
 * both ways through PlayPostAwardAnimation must reach process.OnGameEnd, at once or from the
 * banner's callback.
 */
using Engine.Animation;

namespace Themes.Wheels.V50Azoradi;

/// <summary>Tells of the free spins that the dial adds.</summary>
public class V50AzoradiReelsAnimation : ReelsAnimation
{
    public Animator? mFreespinAni;

    public override void PlayPostAwardAnimation(OnPostAwardProcess process)
    {
        if (machineController.machineData is not V50AzoradiMachineData { freespinCount: > 0 and var added })
        {
            process.OnGameEnd();
            return;
        }
        AudioEntity.Instance.PlayEffect("FreespinAdd1");
        mFreespinAni!.Announce(added == 1 ? "+1 SPIN" : $"+{added} SPINS", 1.2, () =>
        {
            // Sent before the refresh, so that the panel already remembers the new count; a change
            // to that same number then plays no step.
            Stage.Bus.Send(V50AzoradiFreespinPanel.OnFreespinTimesAddMsg, State.leftFreespinTime);
            State.RefreshFreespinTimes();
            process.OnGameEnd();
        });
    }

    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last) =>
        AudioEntity.Instance.PlaySmartSoundEffect(result.soundIndex, last.symbolValue switch
        {
            V50AzoradiMachineData.Wheel => "Blink1",
            V50AzoradiMachineData.Wild => "Blink2",
            _ => "Blink3",
        });
}
