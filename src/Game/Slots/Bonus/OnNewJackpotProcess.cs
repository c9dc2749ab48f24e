using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>Its jackpots unlock as the bet rises, the dearest with a tip.</summary>
public class OnNewJackpotProcess : OnJackpotProcess
{
    bool isInit;

    /// <summary>The lowest one that is on; −1 for none.</summary>
    int mNowUnlockJackpot = -1;

    public override void OnInit()
    {
        NumberItems();
        if (jackpotRoom is not { } room) return;
        mNowUnlockJackpot = room.GetEnableJackpotIndexByMiniBetAndMiniShift();
        for (var i = 0; i < jackpotObj.Count; i++)
        {
            if (GetProcessItem(i) is not { } item) continue;
            if (mNowUnlockJackpot < 0 || i < mNowUnlockJackpot) item.LockJackpot();
            else item.OnInit();
        }
        isInit = true;
    }

    public override void SetJackpotObj(int index, bool flag)
    {
        if (jackpotRoom?.GetEnableByMiniBetAndShiftBet(index) != true || GetProcessItem(index) is not { } item) return;
        if (flag) item.Win();
        else item.Idle();
    }

    /// <summary>
    /// Jackpots that the new bet reaches unlock, the dearest of them with a tip; those that it leaves lock.
    /// </summary>
    public override void SetJackpotMaskAnimation()
    {
        if (!isInit || jackpotRoom is not { } room) return;
        var (before, now) = (mNowUnlockJackpot, room.GetEnableJackpotIndexByMiniBetAndMiniShift());
        if (now == before) return;
        mNowUnlockJackpot = now;
        var end = before < 0 ? jackpotObj.Count : before;
        if (now >= 0 && now < end)
        {
            for (var i = now + 1; i < end; i++) GetProcessItem(i)?.UnLockJackpotNoTips();
            GetProcessItem(now)?.UnLockJackpot();
            return;
        }
        for (var i = before; i < (now < 0 ? jackpotObj.Count : now); i++) GetProcessItem(i)?.LockJackpot();
    }
}
