namespace Game.Account;

public class SignupRequest : BaseWebRequest
{
    public SignupRequest() => response = new SignupResponse();

    public void Signup(AccountInfo accountInfo)
    {
        content[AccountManager.ACCOUNT_INFO] = Json.Parse(Json.Write(accountInfo));
        content["AppsFlyer"] = AppsFlyerTrackerCallbacks.receiveMessage;
        content["playsOut"] = BalanceOutbox.Instance.PlaysOut;
        content["campaign"] = AppsFlyerTrackerCallbacks.campaign;
        // What it pays would never be told if its answer were lost: it, or the next one, asks for that too.
        if (response is SignupResponse) BalanceOutbox.Instance.Ask(this);
        content[BalanceOutbox.Asked] = BalanceOutbox.Instance.Unheard;
        content[BalanceOutbox.Picked] = BalanceOutbox.Instance.Holds(AddCoinType.PickBonusGame);
        Send();
    }

    public class SignupResponse : MessageRespond
    {
        /// <summary>An account without products can't be played; see <see cref="ProductCount"/>.</summary>
        public const int MinProducts = 30;

        /// <summary>
        /// Replaces all managers, takes the configuration, then the player. A reply that can't be used is asked for
        /// again.
        /// </summary>
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            QMCross.ClearAllSingletons();
            var config = Json.ParseDict(DictionaryUtil.GetDictStringByKey(userData, "config"));
            if (config is not { Count: > 0 })
            {
                Reject("Config is Empty");
                return;
            }
            QuillmoreSettings.OnSignUp(config);
            QMConfig.Instant.Merge(config);
            CloudReport.SetPara();
            if (ProductCount < MinProducts)
            {
                Reject("Payment Init Error");
                return;
            }
            AccountManager.Instance.OnSignup(userData);
            // Who asked may have been nobody yet, or another player.
            BalanceOutbox.Instance.Done(request.Id);
            CloudReport.LogEvent("OnSignUp");
            GroupConfig.TakeLevelData(userData);
            GameHooks.SignedUp.Run(userData!, GameHooks.AccountReady, GameHooks.AccountReady);
        }

        public override void OnFailed(BaseRequest request)
        {
            base.OnFailed(request);
            AccountManager.Instance.OnSignFail();
        }

        static int ProductCount => QMConfig.Instant.GetDictionaryValue("Payment", "Skus")?.Count
            ?? QMConfig.Instant.GetListValue("Payment", "Skus")?.Count ?? 0;

        void Reject(string reason)
        {
            hasError = true;
            IsResponseSuccess = false;
            CloudReport.LogCodeException(reason);
        }
    }
}
