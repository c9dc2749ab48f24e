/*
 * Plays out runs whose prizes are already settled in the award; the light only leads to them.
 * OnEnterGame fills the ring, then PlayNextWheel, CheckJackpotWin and FlyWinCoins follow one
 * another by timers and callbacks until every run is played. They share _run, the index of the
 * current prize, and _lastIndex, the place of the last stop. The items themselves remember which
 * places are taken.
 */
namespace Themes.Locks.ZadiDoderoviRorediz;

/// <summary>In each run a light chases round a ring of prizes and takes the one at which it stops.</summary>
public sealed class ZadiDoderoviRoredizBonusGame : CameraMoveBonusGame
{
    const int AudioCount = 8, maxTimes = 30;

    /// <summary>Seconds: of a step, what each adds in the second half, of the last ones, and of the stop.</summary>
    public float speed = 0.06f, dampingTime = 0.02f, slowTime = 1.5f, winShowTime = 2;

    /// <summary>Seconds for which the place blinks from which a run sets out.</summary>
    public float startTime = 2.5f;

    [Child("Middle/Runs")] Label leftTimeText = null!;
    [Child("Middle/Total")] IncreaseText totalText = null!;
    [Child("Middle/Sparks")] Particles textWinEffectObj = null!;
    [Child("Fly")] CommonBezierPathFly _bezierPathMove = null!;

    List<ZadiDoderoviRoredizGoldItem> goldItems = [];
    int _run, _lastIndex;

    public ZadiDoderoviRoredizBonusGame() => music = "bonus_bgm";

    ZadiDoderoviRoredizMachineData Rules => (ZadiDoderoviRoredizMachineData)Data;
    ZadiDoderoviRoredizBonusAward Award => Rules.Ring.Award;

    public override void OnEnterGame()
    {
        (_run, _lastIndex, leftTimeText.Text) = (0, 0, $"{Award.vs.Count}");
        totalText.SetTo(0, 0);
        InitGoldPrizeItem();
        MoveUp();
        Sounds.PlayEffect("bonus_enter2");
        this.After(MoveTime + 0.5, PlayNextWheel);
    }

    public void InitGoldPrizeItem()
    {
        goldItems = Node.GetAllBelow<ZadiDoderoviRoredizGoldItem>();
        // Pairs by position, so the items must lie in the node tree in the order of
        // bonusItemInfos, which resultMap follows as well.
        foreach (var (item, prize) in goldItems.Zip(Rules.bonusItemInfos))
        {
            var credits = prize.getIntValue("Score", 0) * Data.machineSubConfig.coins;
            if (credits > 0) item.Init(Utilities.AbbreviateNumberWithOneF(Data.BonusCoins(credits)), "");
            else item.Init("", JackpotWinDialog.Name(prize.jackpotIndex));
        }
    }

    /// <summary>
    /// The places that the light passes on its way, which ends on the target; taken ones are left out.
    /// </summary>
    public static List<int> Chase(int lastIndex, int targetIndex, IReadOnlyList<bool> won)
    {
        // Whole rounds are added, so the way still ends on the target, which must not be taken
        // itself. From 0 to 5 on a fresh ring of 12, end is 5 + 24 = 29; that is below 30, so
        // another round makes it 41, and 41 % 12 is 5 again.
        var end = targetIndex + won.Count * (won.Count(taken => taken) > 2 ? 3 : 2);
        if (end < maxTimes) end += won.Count;
        return [.. Enumerable.Range(lastIndex, end - lastIndex + 1).Select(i => i % won.Count).Where(i => !won[i])];
    }

    void PlayNextWheel()
    {
        if (_run >= Award.vs.Count)
        {
            if (WinCoins > 0) ShowBonusCashDialog();
            else OnGameEnd();
            return;
        }
        // Counts the runs left after this one: the first of three shows 2.
        leftTimeText.Text = $"{Award.vs.Count - _run - 1}";
        Sounds.PlayEffect("bonus_start");
        // An award read back by SetGameAward has no places, so the first free one serves as the
        // stop. The amount still comes from the award.
        var target = _run < Rules.Ring.resultMap.Count ? Rules.Ring.resultMap[_run]
            : goldItems.FindIndex(i => !i.IsWin);
        var (way, slow, time) =
            (Chase(_lastIndex, target, goldItems.ConvertAll(i => i.IsWin)), Stage.Random.Next(2, 4), startTime);
        // After the first run the last stop is taken and left out of the way, so this is the next
        // free place after it.
        goldItems[way[0]].PlayAnimation("start");
        MonoFun.FindAnimatorSetTrigger(leftTimeText.Node, "", "bigwin");
        foreach (var (step, place) in way.Index())
        {
            // The loop schedules the whole chase at once, so time is counted from now and not from
            // the step before.
            this.After(time, () =>
            {
                if (step > 0) goldItems[way[step - 1]].PlayAnimation("normal");
                goldItems[place].PlayAnimation("play");
                Sounds.PlayEffect($"bonus_spin{step % AudioCount + 1}");
            });
            // With 42 steps, step 30 lasts 0.06 + 0.02 * (30 - 21) = 0.24 seconds; the last few
            // take slowTime each.
            time += step >= way.Count - slow ? slowTime : speed + dampingTime * Math.Max(0, step - way.Count / 2);
        }
        this.After(time, () =>
        {
            goldItems[_lastIndex = target].PlayAnimation("win");
            Sounds.PlayEffect("bonus_stop");
            this.After(winShowTime, CheckJackpotWin);
        });
    }

    void CheckJackpotWin()
    {
        // Zero or less is a jackpot, whose coins fly only when its dialog calls back.
        if (Award.vs[_run] > 0) FlyWinCoins();
        else
            ((OnJackpotProcess)machineController.onJackpotProcess!)
                .ShowJackpot((int)-Award.vs[_run], Data.BonusCoins(Award.allVs[_run]), FlyWinCoins);
    }

    void FlyWinCoins()
    {
        _bezierPathMove.mFlyStartPos = goldItems[_lastIndex].Node;
        _bezierPathMove.DoBezierFly();
        // Must come before the next run, whose way leaves out the places marked here.
        goldItems[_lastIndex].SetWinState();
        this.After(_bezierPathMove.timeRange.Y, () =>
        {
            Sounds.PlayEffect("bonus_win2");
            MonoFun.FindAnimatorSetTrigger(totalText.Node, "", "bigwin");
            textWinEffectObj.Play();
            // Moves on to the next run and counts the finished one in the total. Until here _run
            // must stay, since CheckJackpotWin reads the prize by it.
            totalText.SetTo(Data.BonusCoins(Award.allVs.Take(++_run).Sum()), 1);
            this.After(1.2, PlayNextWheel);
        });
    }
}
