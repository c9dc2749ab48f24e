using Engine.Animation;

namespace Themes.Wheels.Zidur20E;

/// <summary>Oyster Opera: twelve oysters. A jackpot that has shown twice trembles, and the third wins it.</summary>
public class Zidur20EBonusGame : JackpotBonusGame
{
    const float delayCloseJackpotObj = 3;

    /// <summary>Its children are the jackpots' plates, the grand one first.</summary>
    [Child("Pools")] Node jackpotAnis = null!;

    public override void OnGameAwake() => jackpotText = jackpotAnis.GetAllBelow<IncreaseText>();

    // The oysters that won it go on moving behind the announcement.
    public override void PlayWinBonusGameAnimation(GameCallback? callBack) =>
        this.After(machineController.gameConfigs.TileAnimationDuration, () =>
            MachineDialogs.Open(machineController, nameof(Zidur20EBonusInDialog), this, null, () =>
            {
                callBack?.Invoke();
                this.After(2, machineController.reelsAnimation.Stop);
            }));

    protected override void OnPicked(PickItem item, int index, Action next)
    {
        Sounds.PlayEffect("jackpot_pick");
        var last = index + 1 == Award.vs.Count;
        base.OnPicked(item, index, () =>
        {
            if (last) PlayEqualsAnimation(item);
            else Play2EqualsAnimation(item);
            next();
        });
    }

    void Play2EqualsAnimation(PickItem newest)
    {
        Sounds.PlayEffect("bonus3");
        foreach (var pair in Picked.GroupBy(static item => item.Prize).Where(static same => same.Count() == 2))
        {
            foreach (var item in pair) item.PlayAnimation("pair");
            if (pair.Key == newest.Prize) Sounds.PlayEffect("bonus2");
        }
    }

    void PlayEqualsAnimation(PickItem winner)
    {
        foreach (var other in Picked.FindAll(other => other.Prize != winner.Prize)) other.PlayAnimation("missed");
        jackpotAnis.LightPool(Award.j, true);
        this.After(delayCloseJackpotObj, () => jackpotAnis.LightPool(Award.j, false));
    }
}
