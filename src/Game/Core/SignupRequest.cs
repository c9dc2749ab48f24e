/*
 * Sends the account to the server and turns the reply into a running session. Signup fills the
 * content and sends it; the response object set in the constructor then takes the outcome.
 * SignupResponse resets the managers, merges the configuration and only then hands over the
 * player, while SlotSignupResponse wraps these steps with the hooks placed before and after
 * AccountReady. BindupResponse is no SignupResponse: it keeps the managers and starts again only
 * if the account has changed.
 */
namespace Game.Core;

public class SignupRequest : BaseWebRequest
{
    public SignupRequest() => response = new SignupResponse();

    public void Signup(AccountInfo accountInfo)
    {
        // Writing and parsing again gives a tree of its own, so later changes to accountInfo don't
        // reach this request.
        content[AccountManager.ACCOUNT_INFO] = Json.Parse(Json.Write(accountInfo));
        content["AppsFlyer"] = AppsFlyerTrackerCallbacks.receiveMessage;
        content["campaign"] = AppsFlyerTrackerCallbacks.campaign;
        Send();
    }

    public class SignupResponse : MessageRespond
    {
        /// <summary>An account without products can't be played; see <see cref="ProductCount"/>.</summary>
        public const int MinProducts = 30;

        /// <summary>Replaces all managers, takes the configuration, then the player. A reply that can't be used is asked for again.</summary>
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            // Comes before anything is taken from the reply, so that the resets can't wipe what it
            // brings.
            QMCross.ClearAllSingletons();
            var config = Json.ParseDict(DictionaryUtil.GetDictStringByKey(userData, "config"));
            if (config is not { Count: > 0 })
            {
                Reject("Config is Empty");
                return;
            }
            QuillmoreSettings.OnSignUp(config);
            // Has to precede the count below, which reads the merged tree: products from the
            // packaged files count too.
            QMConfig.Instant.Merge(config);
            CloudReport.SetPara();
            // 29 products are rejected, 30 pass.
            if (ProductCount < MinProducts)
            {
                Reject("Payment Init Error");
                return;
            }
            AccountManager.Instance.OnSignup(userData);
            CloudReport.LogEvent("OnSignUp");
            GroupConfig.TakeLevelData(userData);
            // Both bounds are included, so this runs the steps at AccountReady alone.
            GameHooks.SignedUp.Run(userData!, GameHooks.AccountReady, GameHooks.AccountReady);
        }

        public override void OnFailed(BaseRequest request)
        {
            base.OnFailed(request);
            AccountManager.Instance.OnSignFail();
        }

        /// <summary>
        /// Skus may be a dictionary or a list; with neither the count is 0, which is rejected.
        /// </summary>
        static int ProductCount => QMConfig.Instant.GetDictionaryValue("Payment", "Skus")?.Count ?? QMConfig.Instant.GetListValue("Payment", "Skus")?.Count ?? 0;

        /// <summary>
        /// Takes back the success set at the start; a subclass sees the rejection in hasError once
        /// the base method returns.
        /// </summary>
        void Reject(string reason)
        {
            hasError = true;
            IsResponseSuccess = false;
            CloudReport.LogCodeException(reason);
        }
    }
}

/// <summary>Binds a login of another kind to the account.</summary>
public class BindUpRequest : SignupRequest
{
    public BindUpRequest() => response = new BindupResponse();

    public class BindupResponse : MessageRespond
    {
        /// <summary>
        /// Read when the request is made, before OnBindupOK can change the uid.
        /// </summary>
        readonly string uidBackup = AccountManager.Instance.uid;

        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            var account = AccountManager.Instance;
            account.OnBindupOK(userData);
            var type = account.accountInfo.accountType;
            Stage.Current.Bus.Send("BindFacebookMsg", type);
            if (account.uid != uidBackup)
            {
                // The login belongs to another account, which needs a start of its own.
                GameHooks.AccountChanged.Run(type);
                account.SetSigning();
                INotices.Current.LoadLoadingScene();
            }
            // Runs in both cases, even when the start-up screen has just been asked for.
            GameHooks.Bound.Run(userData!);
        }

        public override void OnFailed(BaseRequest request)
        {
            base.OnFailed(request);
            AccountManager.Instance.OnBindFail();
        }
    }
}

/// <summary>The game's sign-up: its reply is handed to every manager.</summary>
public sealed class SlotSignup : SignupRequest
{
    public SlotSignup() => response = new SlotSignupResponse();

    public sealed class SlotSignupResponse : SignupResponse
    {
        /// <summary>During maintenance the server answers with a plain notice instead of an envelope; the start then waits on it.</summary>
        public override void OnResponse(BaseRequest request)
        {
            // Only an error-free 200 reply in braces with a "notice" key is shown here, and the
            // base handling is then skipped.
            if (!request.isError() && request.GetRespondCode() == 200 && request.GetDownLoadText() is ['{', .., '}'] text &&
                Json.ParseDict(text) is { } plain && plain.ContainsKey("notice"))
                INotices.Current.OpenNotice(plain);
            else base.OnResponse(request);
        }

        public override void OnSuccessed(BaseRequest request)
        {
            // Runs before the managers are reset, even for a reply that is rejected afterwards.
            GameHooks.SignedUp.Run(userData ?? [], to: GameHooks.AccountReady - 1);
            base.OnSuccessed(request);
            if (hasError) TraceError(request);
            else GameHooks.SignedUp.Run(userData!, from: GameHooks.AccountReady + 1);
        }

        public override void OnFailed(BaseRequest request)
        {
            TraceError(request);
            base.OnFailed(request);
        }

        static void TraceError(BaseRequest request)
        {
            // Serves failed requests and rejected replies alike, but stays silent for one marked
            // as a retry.
            if (!request.IsOOPSRetry) ThirdPartyTraceManager.Instance.LOAD_ERROR_Trace(new() { ["F"] = "0", ["E"] = "0" });
        }
    }
}
