namespace Themes.Locks;

/// <summary>New respin symbols lock with a sound, all new lock symbols catch fire, and they are freed when the grid pays.</summary>
public class ZarevIduReelsAnimation : ReelsAnimation
{
    SymbolLockMachineController Machine => (SymbolLockMachineController)machineController;

    protected override void Created()
    {
        base.Created();
        Listen("PlayBonusTrigger", PlayBonusTrigger);
    }

    public void PlayBonusTrigger()
    {
        if (State.triggerFeature) AudioEntity.Instance.PlayBonusTriggerEffect();
    }

    public override void PlayPostRunAnimation(OnPostRunProcess process)
    {
        var data = Machine.machineData;
        if (data.awardResult.GetJackpotWin() is [< 5, ..]) AudioManager.Instance.PlayEffectAudio("JackpotTrigger");
        if (data.awardProcess.fh == 2) Machine.ShowHeld([]);
        if (data.awardProcess.nwl.Count == 0)
        {
            process.OnGameEnd();
            return;
        }
        postRunAnimationAction.RemoveAll();
        postRunAnimationAction.Step(0.5f, () =>
        {
            AudioManager.Instance.PlayEffectAudio("respin");
            foreach (var (key, rows) in data.awardProcess.nwl)
            {
                var reel = Utilities.CastValueInt(key);
                foreach (var row in rows.Where(row => data.Has(reel, row, "IsRespin"))) Machine.Reels[reel].positionMap[row].PlayAnimation("lock");
            }
        });
        postRunAnimationAction.Step(1, () => Machine.ShowHeld(data.awardProcess.ntlv), process.OnGameEnd);
        postRunAnimationAction.Play();
    }
}
