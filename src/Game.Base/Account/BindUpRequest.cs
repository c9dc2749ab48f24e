namespace Game.Account;

/// <summary>Binds a login of another kind to the account.</summary>
public class BindUpRequest : SignupRequest
{
    public BindUpRequest() => response = new BindupResponse();

    public class BindupResponse : MessageRespond
    {
        readonly string uidBackup = AccountManager.Instance.uid;

        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            var account = AccountManager.Instance;
            var switches = DictionaryUtil.GetDictStringByKey(userData, AccountManager.UID, uidBackup) != uidBackup;
            // It says whether the bonus for signing in is due, and how much that is by now.
            if (switches) GroupConfig.IsNewAccount = false;
            else QMConfig.Instant.ResponseMerga(userData);
            account.OnBindupOK(userData);
            var type = account.accountInfo.accountType;
            Stage.Current.Bus.Send("BindFacebookMsg", type);
            if (switches)
            {
                // The login belongs to another account, which needs a start of its own.
                GameHooks.AccountChanged.Run(type);
                INotices.Current.LoadLoadingScene();
            }
            GameHooks.Bound.Run(userData!);
        }

        /// <summary>
        /// Offline the player can have it sent again. If he doesn't, the game begins anew, and that ends the bind.
        /// </summary>
        public override void OnFailed(BaseRequest request)
        {
            base.OnFailed(request);
            if (IsNetworkReachable()) AccountManager.Instance.OnBindFail();
        }
    }
}
