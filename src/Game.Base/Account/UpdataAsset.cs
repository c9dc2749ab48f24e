using System.Collections;

namespace Game.Account;

/// <summary>
/// Reports a change of coins or gems that the game has already made, and takes the server's record of the player.
/// </summary>
public class UpdataAsset : BaseWebRequest
{
    /// <summary>In a request: the screen that would lead on from it has gone.</summary>
    public const string IsLate = "isLate";

    public const string AssetConfigChanged = "AssetConfigChanged", PlayerChanged = "PlayerChanged";

    public UpdataAsset() => response = new UpdataAssetResponse();

    /// <summary>Name of an <see cref="AddCoinType"/>.</summary>
    public string reason { get; set; } = "";
    public long number { get; set; }
    public long gems { get; set; }
    public bool showWaitingDailog { get; set; }

    /// <summary>Whoever made the change is gone, as after a restart: nobody else will show its outcome.</summary>
    public bool Orphaned
    {
        get;
        internal set
        {
            field = value;
            if (value) content[IsLate] = true;
        }
    }

    protected override bool BringsPlayer => true;

    /// <summary>
    /// Coins that the next start tells unless the balance on the screen has shown them. Machines and purchases have
    /// notes of their own.
    /// </summary>
    long Untold => reason is nameof(AddCoinType.spin) or nameof(AddCoinType.bonusgame) or nameof(AddCoinType.JackpotWin)
        or nameof(AddCoinType.buy) or nameof(AddCoinType.PickBonusGame) ? 0 : Math.Max(0, number);

    public virtual string GetUpdateAssetRelativeAddressByReason(string reason) => "hr";

    /// <param name="para">Further fields; they win over the request's own, but not over those that every request
    /// carries.</param>
    public void updata(Dict? para)
    {
        content["reason"] = reason;
        content["number"] = number;
        content["gems"] = gems;
        foreach (var (key, value) in para ?? [])
            if (key != "BuyAction") content[key] = value;
        AddInfo();
        var outbox = BalanceOutbox.Instance;
        ComingCoins.Current.WonCoins += Untold;
        outbox.Add(this);
        if (!outbox.MustFollow(content)) Send();
    }

    public bool GetBoolValue(string strKey, bool defaultValue) =>
        DictionaryUtil.GetBoolValue(content, defaultValue, strKey);

    public class UpdataAssetResponse : MessageRespond
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            // The level-up's coins are in the record already; the game pays them out when it shows the level-up.
            var orphaned = request is UpdataAsset { Orphaned: true };
            var untold = 0L;
            if (orphaned)
            {
                // In the lobby he sees them come, unless it began with them; before it, they join what is told there.
                if (!QMCross.IsEnterLobby || AccountManager.Instance.BeganWith(userData))
                    untold = DictionaryUtil.GetLongByKey(userData, AccountManager.WonCoins);
                foreach (var told in (ReadOnlySpan<string>)
                    [UserProfile.lvUpBonus_Key, AccountManager.PrizeCoins, AccountManager.WonCoins])
                    userData?.Remove(told);
            }
            var (expected, noted) = (UserProfile.Instance.coin, ComingCoins.Current.UntoldCoins);
            if (!AccountManager.Instance.TakePlayer(userData,
                DictionaryUtil.GetLongByKey(userData, UserProfile.lvUpBonus_Key), request))
            {
                IsResponseSuccess = false;
                OnFailed(request);
                return;
            }
            // The game may end before the next frame notes what it has brought.
            if (QMCross.IsEnterLobby && ComingCoins.Current.UntoldCoins is var coins && coins > noted)
                BalanceOutbox.Instance.NoteUnpaid(coins);
            if (untold > 0) ComingCoins.TellLater(untold);
            BalanceOutbox.Instance.Done(request.Id);
            Stage.Current.Bus.Send(PlayerChanged);
            QMConfig.Instant.ResponseMerga(userData, () => Stage.Current.Bus.Send(AssetConfigChanged));
            DealData(request);
            // The coins that the server has refused may have flown to the balance already.
            if (orphaned || UserProfile.Instance.coin < expected) ShowOutcome();
        }

        /// <summary>While a machine plays, the balance may hold a win that isn't shown yet: then it waits.</summary>
        static void ShowOutcome()
        {
            if (PlayContext.Rests()) ShowNow();
            else Stage.Current.Routines.Start(Later());

            static IEnumerator Later()
            {
                yield return Wait.Until(PlayContext.Rests);
                ShowNow();
            }
        }

        static void ShowNow()
        {
            UserProfile.Instance.JustSendMessage();
            UserProfile.Instance.JustSendMessageGems();
            Stage.Current.Bus.Send("LevelChangeMsg");
        }

        public override void OnFailed(BaseRequest request)
        {
            // A refusal is the server's last word; everything else is tried again.
            if (request.responseError != "")
            {
                BalanceOutbox.Instance.Done(request.Id);
                if (request is UpdataAsset { Untold: > 0 and var coins }) Forget(coins);
            }
            base.OnFailed(request);
        }

        static void Forget(long coins)
        {
            var (coming, outbox) = (ComingCoins.Current, BalanceOutbox.Instance);
            if (QMCross.IsEnterLobby) coming.WonCoins = Math.Max(0, coming.WonCoins - coins);
            else outbox.NoteUnpaid(Math.Max(0, outbox.Unpaid - coins));
        }

        /// <summary>
        /// On the start screen nobody waits for what an earlier game has left: it is sent again from the lobby.
        /// </summary>
        public override void OpenOOPSTDialog(BaseRequest request)
        {
            if (QMCross.IsEnterLobby || request is not UpdataAsset { Orphaned: true }) base.OpenOOPSTDialog(request);
        }

        public virtual void DealData(BaseRequest request) { }
    }
}
