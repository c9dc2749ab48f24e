namespace Game.Account;

public sealed partial class UserProfile
{
    public long GetBalance() => coin;

    /// <summary>The balance as the player may see it.</summary>
    public long shownCoin => coin - ComingCoins.Current.ComingWin;

    public void SetBalance(long newBalance) => getPlayer().coin = NotNegative(newBalance, nameof(newBalance));

    public void SetGems(long newGems) => getPlayer().gems = NotNegative(newGems, nameof(newGems));

    public void IncreaseBalanceLocal(long prize) => SetBalance(coin + prize);

    public void IncreaseBalanceLocalAndSendMessage(long prize)
    {
        IncreaseBalanceLocal(prize);
        JustSendMessage();
    }

    /// <param name="webRequest">
    /// Hears the outcome once, however many tries it takes. It fails only by a refusal.
    /// </param>
    public void IncreaseBalance(long prize, AddCoinType addCoinType, Dict? para = null, bool showWaitingDailog = false,
        IRequestEvent? webRequest = null)
    {
        IncreaseBalanceLocal(prize);
        Report(prize, 0, addCoinType, para, showWaitingDailog, webRequest);
        TraceCoins(addCoinType, prize == 0 ? DictionaryUtil.GetLongByKey(para, "logCoins") : prize);
    }

    public void IncreaseBalanceAndGems(long prize, long newGems, AddCoinType addCoinType, Dict? para = null,
        bool showWaitingDailog = false, IRequestEvent? webRequest = null)
    {
        IncreaseBalanceLocal(prize);
        IncreaseGemsLocal(newGems);
        Report(prize, newGems, addCoinType, para, showWaitingDailog, webRequest);
        TraceCoins(addCoinType, prize);
    }

    public void IncreaseBalanceAndSendMessage(long prize, AddCoinType addCoinType, Dict? para = null)
    {
        IncreaseBalance(prize, addCoinType, para, showWaitingDailog: true);
        JustSendMessage();
    }

    public void IncreaseGems(long addGems, AddCoinType addCoinType, Dict? para = null, bool showWaitingDailog = false,
        IRequestEvent? webRequest = null)
    {
        IncreaseGemsLocal(addGems);
        Report(0, addGems, addCoinType, para, showWaitingDailog, webRequest);
    }

    public void IncreaseGemsLocal(long prize) => SetGems(gems + prize);

    public void IncreaseGemsAndSendMessage(long prize)
    {
        Stage.Current.Bus.Send(GemsShownMsg, gems + prize);
        IncreaseGemsLocal(prize);
    }

    /// <summary>
    /// Gems that go before the server is asked to take them. Answers to earlier requests don't bring them back.
    /// </summary>
    /// <param name="ask">What the request carries: gets the id by which the server says that it has taken them.</param>
    /// <returns>Gives them back, for a request that fails; but not what the server has taken all the same.</returns>
    public Action SpendGems(long price, Dict ask)
    {
        var id = Guid.NewGuid().ToString("N");
        ask[Envelope.RequestId] = id;
        BalanceOutbox.Instance.Spend(id, price);
        IncreaseGemsAndSendMessage(-price);
        return () =>
        {
            if (BalanceOutbox.Instance.TakeSpent(id) is var spent and not 0) IncreaseGemsAndSendMessage(spent);
        };
    }

    /// <summary>
    /// Shows the balance, with coins ahead that are still on their way. What was won before has been seen by now.
    /// </summary>
    public void JustSendMessage(long prize = 0)
    {
        ComingCoins.Current.WonCoins = 0;
        Stage.Current.Bus.Send(CoinsShownMsg, shownCoin + prize);
    }

    public void JustSendMessageGems() => Stage.Current.Bus.Send(GemsShownMsg, gems);

    /// <summary>Claims a reward event of the server's.</summary>
    public void IncreaseReward(long prize, string eventID, string command, List<object?> reward, string rewardSource,
        IRequestEvent? requestCallBack = null, bool showWaitingDailog = false)
    {
        IncreaseBalanceLocal(prize);
        var claim = new UpdateReward(eventID, command, reward, rewardSource, requestCallBack);
        if (showWaitingDailog) INotices.Current.OpenWaiting(5, closesItself: false, claim);
        claim.Send();
        if (prize >= 0) ThirdPartyTraceManager.Instance.CURRENCY_CHANGE_Trace(command, prize);
    }

    public void ExperienceDidChange() => Stage.Current.Bus.Send("OnExperienceChange");

    void Report(long coins, long gems, AddCoinType type, Dict? para, bool showWaitingDailog, IRequestEvent? webRequest)
    {
        if (MachineTestModle) Stage.Current.Bus.Send("MachineTestAnsweredMsg");
        else AccountManager.Instance.updataAsset<SlotUpdataAsset>(type, coins, gems, para, showWaitingDailog,
            webRequest);
    }

    void TraceCoins(AddCoinType type, long coins)
    {
        if (!MachineTestModle && coins >= 0)
            ThirdPartyTraceManager.Instance.CURRENCY_CHANGE_Trace(type.ToString(), coins);
    }

    static long NotNegative(long amount, string name)
    {
        if (amount >= 0) return amount;
        CloudReport.LogCodeException($"{name}: {amount}");
        return 0;
    }
}
