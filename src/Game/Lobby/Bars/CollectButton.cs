/*
 * Offers the hourly coins when they are due and counts down otherwise. Refresh chooses between the
 * two states on LobbyInit, on buff changes, at the end of the countdown and after the server's
 * answer. Collect switches to waiting at once, without waiting for that answer.
 */
using Engine.Controls;
using Engine.Graphics;
using Game.Actions;
using Game.Audio;

namespace Game.Lobby;

/// <summary>The hourly coins: a button while they wait, a countdown until the next ones.</summary>
public sealed class CollectButton : Component
{
    [Child("BtnCollect")] Button collect = null!;
    [Child("BtnCollect/Amount/Text")] Label amount = null!;
    [Child("Heap")] Node heap = null!;
    [Child("Wait")] Node wait = null!;
    [Child("Wait/Time")] Label time = null!;

    bool _collecting;

    static DateTime Due => UserProfile.Instance.GetHourlyBonusTimer();

    protected override void Created()
    {
        collect.Clicked.Add(Collect);
        Listen("LobbyInit", Refresh);
        Listen(BuffDataManager.RefreshBuffMsg, Refresh);
    }

    void Refresh()
    {
        // While a request runs the button stays hidden, even if the old due time has already
        // passed.
        var ready = Due <= ServerTime.Now && !_collecting;
        Show(ready);
        amount.Text = Utilities.ThousandSeparatorNumber(UserProfile.Instance.timelyBonus);
        if (!ready) time.Node.GetOrAdd<CountdownText>().Run(() => Due, Refresh);
    }

    void Show(bool ready) => (collect.Node.ActiveSelf, heap.ActiveSelf, wait.ActiveSelf) = (ready, ready, !ready);

    void Collect()
    {
        if (_collecting) return;
        _collecting = true;
        AudioEntity.Instance.PlayClickEffect();
        var profile = UserProfile.Instance;
        var para = new Dict { ["as"] = profile.GetHourlyBonusDelayTime(), ["source"] = "HourlyRewardCoins" };
        profile.IncreaseBalance(profile.timelyBonus, AddCoinType.hourly, para, webRequest: new WebRequestQMEvent().SetRequestCallBackWithOnEnd((_, _) =>
        {
            _collecting = false;
            // The answer may come after the lobby was left, so a destroyed button is not
            // refreshed.
            if (!Destroyed) Refresh();
        }).SetTringgerPoint("HourlySuperCoins"));
        Stage.Bus.Send(AddAmount.CollectBonus, collect.Node, PathType.Position, 14);
        Show(ready: false);
        // Stands in until the answer, when Refresh starts the countdown to the new due time.
        time.Text = "00:00";
    }
}
