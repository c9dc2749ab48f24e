namespace Themes.Classic;

/// <summary>A small machine of the bonus, with sounds of its own.</summary>
public class ZiziDovevuReplaceMachineController : InnerMachineController
{
    const string RunSound = "ReelsRun";

    public override void PlayStartSounds() => AudioEntity.Instance.PlayEffect(RunSound);

    public override void OnAllReelsStop()
    {
        AudioManager.Instance.StopEffectAudio(RunSound);
        AudioEntity.Instance.PlayEffect("Bonus_win");
        base.OnAllReelsStop();
    }
}
